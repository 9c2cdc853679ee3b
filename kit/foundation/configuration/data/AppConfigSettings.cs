namespace Quillotar;

/// <summary>What the maker can tune from outside. What a configuration leaves out keeps the value given here.</summary>
public sealed class AppConfigSettings
{
    public List<AppConfigAdPriorities>? ad_priorities;
    public AppConfigABTests? ab_tests;
    public AppConfigSettingsAdImpressionRateByNetwork[]? ad_rates_by_ad_network;

    // The in-house ad network
    public bool vexa_ads_debug_enabled;
    public bool vexa_ads_auto_cache_static_enabled;
    public bool vexa_ads_auto_cache_video_enabled;
    public bool vexa_ads_auto_cache_panel_enabled;
    public bool vexa_ads_closable_video_enabled;
    public bool vexa_ads_capping_campaign_capping_enabled;
    public bool vexa_ads_capping_creative_capping_enabled;
    public bool vexa_ads_capping_game_capping_enabled;
    public bool vexa_ads_campaigns_in_a_row_capping_enabled;
    public bool vexa_ads_capping_creative_in_a_row_capping_enabled;
    public bool vexa_ads_capping_game_in_a_row_capping_enabled;
    public bool vexa_ads_capping_max_campaigns_per_session_capping_enabled;
    public bool vexa_ads_capping_max_creatives_per_session_capping_enabled;
    public bool vexa_ads_capping_max_game_per_session_capping_enabled;
    public bool vexa_ads_capping_campaigns_capped_by_ad_type;
    public bool vexa_ads_capping_creatives_capped_by_ad_type;
    public bool vexa_ads_capping_games_by_ad_type;
    public bool vexa_ads_singular_enabled;
    public bool vexa_ads_queue_enabled;
    public int vexa_ads_cache_idle_timeout;
    public int vexa_ads_cache_failed_timeout;
    public int vexa_ads_cache_handle_timeout;
    public int vexa_ads_connection_timeout;
    public int vexa_ads_cache_static_limit;
    public int vexa_ads_cache_video_limit;
    public int vexa_ads_cache_panel_limit;
    public int vexa_ads_video_interstitial_duration;
    public int vexa_ads_capping_limit_campaigns_in_a_row;
    public int vexa_ads_capping_limit_creatives_in_a_row;
    public int vexa_ads_capping_limit_games_in_row;
    public int vexa_ads_capping_by_campaign_limit;
    public int vexa_ads_capping_by_creative_limit;
    public int vexa_ads_capping_by_game_limit;
    public int vexa_ads_queue_limit;
    public string? vexa_ads_vast_url;
    public string? vexa_ads_install_tracking_url;
    public string? vexa_ads_shared_data_suite_name;

    // Ads
    public bool ads_enabled;
    public bool ad_tracker_enabled;
    public bool branch_tracker_enabled;
    public bool disable_external_ads;
    public bool kidoz_enabled;
    public bool more_apps_enabled;
    public bool rewarded_ads_enabled;
    public bool interstitial_ads_enabled;
    public bool ad_requests_tracker_enabled;
    public bool super_awesome_skipable_ads;
    public int branch_lock_with_video_ad_timeout;
    public int branch_video_ad_count;
    public int first_ad_delay;
    public int first_banner_delay;
    public int forced_video_ad_interval;
    public int kidoz_publisher_id;
    public int next_ad_delay;
    public int next_banner_delay;
    public int rewarded_video_reward;
    public int unlock_all_video_ad_count;
    public string? ad_tracker_link;
    public string? kidoz_app_token;
    public string? mintegral_api_key;
    public string? mintegral_interstitial_placement_id;
    public string? mintegral_rewarded_placement_id;
    public string? soomla_app_key;
    public float ad_reward_time = 10;

    // Analytics and attribution
    public string? adjust_app_token;
    public string? flurry_app_key;
    public string? flurry_id;
    public string? ga_id;
    public string? global_ga_id;
    public string? ga_disabled_countries;
    public string? singular_api_key;
    public string? singular_api_secret;
    public string? fb_app_id;
    public string? fb_client_token;
    public string? iron_source_analytics_app_key;
    public string? vexa_pulse_config_endpoint;
    public string? sfbx_app_key;
    public string? tracker_link;
    public bool players_tracker_enabled;
    public bool promo_tracker_enabled;
    public bool stats_tracker_enabled;
    public bool tracker_enabled;
    public bool ga_disabled;
    public double ga_track_amount = 1;
    public int sk_ad_network_controller_type;
    public int sk_ad_network_controller_measurement_period;

    // Privacy
    public bool show_privacy_policy;
    public bool override_privacy_comp;
    public bool override_data_settings;
    public bool override_age_settings;
    public string? privacy_policy_link;
    public string? ump_enabled_countries;
    public string? target_age;
    public string? target_gender;
    public int ownership;

    // The app itself
    public int rate_dialog_interval;
    public int show_rate_us;
    public string? gift_box_item_frequent;
    public string? gift_box_item_infrequent;
    public string? gift_box_item_special;
    public string? gift_box_item_very_rare;
    public string? app_key;
    public string? push_notifications;
    public string? app_version_live;
    public string? update_image_live;
    public string? custom_game_settings;
    public bool allow_webview_navigation;
    public float unscaled_delta_time_cap = 5;
}
