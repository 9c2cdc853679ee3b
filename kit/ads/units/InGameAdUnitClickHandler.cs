namespace Quillotar;

/// <summary>Lies on or below a surface for ads and tells it of clicks.</summary>
public sealed class InGameAdUnitClickHandler : Component, IPointerClick
{
    InGameAdUnit? _ad_unit;
    Component? _collider;

    public void OnPointerClick(PointerEvent pointer) => OnClick();

    public void OnClick()
    {
        if (Enabled && _ad_unit != null) _ad_unit.Interact();
    }

    protected override void Wake()
    {
        _ad_unit = Owner.GetInParents<InGameAdUnit>();
        if (_ad_unit is null)
        {
            Enabled = false;
            return;
        }

        _collider = (Component?)Get<Collider>() ?? Get<Collider2D>();
        OnHandleClickStateChanged(_ad_unit, _ad_unit.HandleClick);
        _ad_unit.HandleClickStateChangedEvent += OnHandleClickStateChanged;
    }

    protected override void OnTapped() => OnClick();

    protected override void OnDestroyed()
    {
        if (_ad_unit is not null) _ad_unit.HandleClickStateChangedEvent -= OnHandleClickStateChanged;
    }

    void OnHandleClickStateChanged(InGameAdUnit unit, bool handles)
    {
        Enabled = handles;
        if (_collider != null) _collider.Enabled = handles;
    }
}
