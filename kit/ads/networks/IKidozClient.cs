namespace Quillotar;

/// <summary>What the kit asks of the client library of Kidoz, a network for children.</summary>
public interface IKidozClient
{
    /// <summary>From any thread.</summary>
    event Action<AdReport>? Reported;

    void Init(string developer_id, string security_token);

    /// <summary>It is not shown by itself.</summary>
    void Load(string ad_type);

    /// <summary>One can be shown right now.</summary>
    bool IsLoaded(string ad_type);

    void Show(string ad_type);
}
