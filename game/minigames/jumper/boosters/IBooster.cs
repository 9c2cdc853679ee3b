namespace Mollips.JumperV3;

public interface IBooster
{
    /// <summary>One use more.</summary>
    void Collect();

    /// <summary>Spends a use and begins, unless it can't now.</summary>
    void Use();

    void Expire();
}
