namespace Quillotar;

/// <summary>What the kit needs to be called for round the first scene.</summary>
public static class LoadHooks
{
    public static void BeforeFirstScene() => ISAdsQualitySdkWrapper.Init();

    /// <summary>When its objects have woken, before its first frame.</summary>
    public static void AfterFirstScene() => MainThreadExecutor.Init();
}
