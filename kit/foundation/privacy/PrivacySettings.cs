using Quillotar.Logging;

namespace Quillotar;

/// <summary>The player's privacy answers, which ads and analytics obey. Unless somebody asked for them: a child, and no consent.</summary>
public static class PrivacySettings
{
    const string AGE_LIMIT = "age_over_kids_protection_limit";
    const string CONSENT = "gave_consent_to_collect_data";
    const string AGE = "age_privacy";
    const string COLLECTED = "privacy_settings_collected";

    static bool allowToChangePrivacySettings;
    static bool privacySettingsInitialized;

    public static bool age_over_kids_protection_limit { get; private set; }

    public static bool consent_to_collect_data { get; private set; }

    public static int user_age { get; private set; } = 1;

    /// <summary>The answers have been given.</summary>
    public static bool is_privacy_settings_collected { get; private set; }

    /// <summary>The ad services must wait before they start.</summary>
    public static bool is_privacy_init_locked { get; private set; }

    /// <summary>The consent dialog may be shown by itself.</summary>
    public static bool ShowNativePrivacyPopup { get; private set; }

    static bool AgeIsOverridden => AppConfig.settings is { override_privacy_comp: true, override_age_settings: true };

    static bool ConsentIsOverridden => AppConfig.settings is { override_privacy_comp: true, override_data_settings: true };

    /// <summary>After each parsed configuration: its overrides first, then what the player has answered.</summary>
    public static void Init()
    {
        if (AgeIsOverridden)
        {
            age_over_kids_protection_limit = false;
            user_age = 1;
        }

        if (ConsentIsOverridden) consent_to_collect_data = false;
        if (!age_over_kids_protection_limit && consent_to_collect_data)
        {
            consent_to_collect_data = false;
            SetDataCollectionConsent(false);
        }

        age_over_kids_protection_limit = ReadAnswer(AGE_LIMIT, age_over_kids_protection_limit);
        consent_to_collect_data = ReadAnswer(CONSENT, consent_to_collect_data);
        is_privacy_settings_collected = ReadAnswer(COLLECTED, is_privacy_settings_collected);
        user_age = SavedData.ReadInt(AGE, user_age);
        privacySettingsInitialized = true;
    }

    /// <summary>Lets the answers be set, and the ad services wait for them. Only before a configuration has been parsed.</summary>
    /// <returns>False when it is too late.</returns>
    public static bool WaitForPrivacySettings(bool lockPrivacyInit, bool autoShowConsentPopup)
    {
        if (privacySettingsInitialized)
        {
            VexaLogger.Log("PrivacySettings.WaitForPrivacySettings: Failed to initialize.");
            return false;
        }

        is_privacy_init_locked = lockPrivacyInit;
        allowToChangePrivacySettings = true;
        ShowNativePrivacyPopup = autoShowConsentPopup;
        VexaLogger.Log("PrivacySettings.WaitForPrivacySettings: Initialized successfully!");
        return true;
    }

    public static void UnlockPrivacyInit() => is_privacy_init_locked = false;

    public static void SetAgeOverKidsProtectionLimit(bool over)
    {
        if (!allowToChangePrivacySettings) return;
        if (!AgeIsOverridden) age_over_kids_protection_limit = over;
        if (AppConfig.settings is null && !over)
        {
            ShowNativePrivacyPopup = false;
            is_privacy_settings_collected = true;
        }

        SavedData.SetInt(AGE_LIMIT, over ? 1 : 0);
    }

    public static void SetDataCollectionConsent(bool consent)
    {
        if (!allowToChangePrivacySettings) return;
        if (!ConsentIsOverridden) consent_to_collect_data = consent;
        SavedData.SetInt(CONSENT, consent ? 1 : 0);
    }

    public static void SetUserAge(int age)
    {
        if (!allowToChangePrivacySettings) return;
        if (!AgeIsOverridden) user_age = age;
        SavedData.SetInt(AGE, age);
    }

    public static void PrivacySettingsCollected()
    {
        if (!allowToChangePrivacySettings) return;
        is_privacy_settings_collected = true;
        SavedData.SetInt(COLLECTED, 1);
    }

    /// <summary>Forgets the answers of this run, as a new start would.</summary>
    internal static void Reset()
    {
        age_over_kids_protection_limit = consent_to_collect_data = is_privacy_settings_collected = false;
        is_privacy_init_locked = ShowNativePrivacyPopup = allowToChangePrivacySettings = privacySettingsInitialized = false;
        user_age = 1;
    }

    static bool ReadAnswer(string key, bool fallback) => SavedData.HasKey(key) ? SavedData.ReadInt(key) > 0 : fallback;
}
