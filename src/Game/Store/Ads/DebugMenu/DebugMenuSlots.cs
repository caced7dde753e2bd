namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>The slots that the menu lists, and the exchange that it tells of: names in which nobody deals.</summary>
internal static class DebugMenuSlots
{
    public const string Tree = """
        {
          "ad_slots": {
            "Banner": { "type": "BAN", "ad_slot_name": "test_banner" },
            "Interstitial": { "type": "I12", "ad_slot_name": "test_interstitial" },
            "Prestitial": { "type": "PRE", "ad_slot_name": "test_prestitial" },
            "Rewarded clip": { "type": "RWD", "ad_slot_name": "test_rewarded" },
            "Two rewarded clips": { "type": "RMD", "ad_slot_name": "test_rewarded_1,test_rewarded_2" },
            "Custom content": { "type": "CC", "ad_slot_name": "test_content" },
            "Custom": {}
          }
        }
        """;

    public const string Exchange = """{ "lumbra_host": "staging.exchange.invalid", "lumbra_host_production": "exchange.invalid" }""";
}
