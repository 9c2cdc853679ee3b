namespace Quillotar;

/// <summary>Somebody for whom the ads have to wait before they start.</summary>
public interface IAdServiceInitBlocker
{
    bool ShouldBlock();
}
