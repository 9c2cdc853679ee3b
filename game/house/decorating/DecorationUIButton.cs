using Quillotar;

namespace Mollips.DecorateMode;

/// <summary>A look in the list. Some are opened by an advert once.</summary>
public sealed class DecorationUIButton : Component, IPointerClick
{
    public required DecorationParameterSO parameterSet;
    public required Image textureImage;
    public required SceneObject adLockImage;

    bool locked;

    string AdLockSavadataKey => "DecorationAdLock_" + parameterSet.Tag;

    public void OnPointerClick(PointerEvent pointer)
    {
        // That was a swipe over the list.
        if (Vector2.Distance(pointer.PressPosition, pointer.Position) > DecorationTouchController.MAX_CLICK_DISTANCE) return;
        if (locked) Adverts.Watch(AdLocation.KEYWORD_TOOL_UNLOCK, "get_house_decoration", Unlock);
        else DecorationController.Instance?.OnPressDecorationOptionButton(parameterSet);
    }

    protected override void Wake() => textureImage.Sprite = parameterSet.Swatch;

    protected override void Start()
    {
        locked |= parameterSet.AdLocked && AdServices.state == AdServices.STATE_ENABLED
            && AdServices.HasAds(AdLocation.KEYWORD_TOOL_UNLOCK) && SavedData.ReadInt(AdLockSavadataKey) == 0;
        adLockImage.SetActive(locked);
    }

    void Unlock()
    {
        SavedData.SetInt(AdLockSavadataKey, 1);
        locked = false;
        adLockImage.SetActive(false);
    }
}
