namespace Mollips;

/// <summary>A talk that several places refer to.</summary>
public sealed class DialogReferenceAsset : DataAsset
{
    Dialog? dialog;

    public Dialog Dialog
    {
        get => dialog ??= new Dialog([]);
        set => dialog = value;
    }

    public bool IsLoaded => dialog is not null;
}
