using Quillotar;

namespace Mollips.DecorateMode;

/// <summary>A look in the list. Some are opened by an advert once.</summary>
public sealed class DecorationUIButton : Component, IPointerClick
{
    public required DecorationParameterSO parameterSet;
    public required Image textureImage;
    public required SceneObject adLockImage;
    public bool locked;

    string AdLockSavadataKey => "DecorationAdLock_" + parameterSet.Tag;

    public void OnPointerClick(PointerEvent pointer)
    {
        // That was a swipe over the list.
        if (Vector2.Distance(pointer.PressPosition, pointer.Position) > DecorationTouchController.MAX_CLICK_DISTANCE) return;
        if (!locked)
        {
            DecorationController.Instance?.OnPressDecorationOptionButton(parameterSet);
        }
        else if (AdServices.ShowAd(AdLocation.KEYWORD_TOOL_UNLOCK, OnAdFinished))
        {
            AnalyticsWrapper.Firebase_TrackAdLocationEvent("get_house_decoration");
        }
    }

    protected override void Wake() => textureImage.Sprite = parameterSet.Swatch;

    protected override void Start()
    {
        locked |= parameterSet.AdLocked && AdServices.state == AdServices.STATE_ENABLED && SavedData.ReadInt(AdLockSavadataKey) == 0;
        adLockImage.SetActive(locked);
    }

    void OnAdFinished(bool success)
    {
        if (!success) return;
        SavedData.SetInt(AdLockSavadataKey, 1);
        locked = false;
        adLockImage.SetActive(false);
    }
}
