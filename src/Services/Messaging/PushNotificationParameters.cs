using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Messaging;

public sealed record PnOptionsAndroid(string? CollapseKey);

public sealed record PnOptionsAmazon(string? ConsolidationKey);

public sealed record PnOptionsIOS(string? ActionLocKey, int Badge, string? Category, bool Mutable, bool Silent, string? Sound);

public sealed class PushNotificationParameters(int templateId, JsonMap? templateParameters = null, string? locale = null)
    : BasicNotificationParameters(templateId, templateParameters, locale)
{
    public Dictionary<string, string>? ExtraData { get; init; }
    public PnOptionsAmazon? AmazonOptions { get; init; }
    public PnOptionsAndroid? AndroidOptions { get; init; }
    public PnOptionsIOS? IOSOptions { get; init; }

    public override JsonMap ToDictionary(Pid? recipient = null)
    {
        var message = base.ToDictionary(recipient);
        if (ExtraData != null) message["extra"] = ExtraData;
        if (AndroidOptions is { } android) message["android"] = new JsonMap { ["collapse_key"] = android.CollapseKey! };
        if (IOSOptions is { } ios)
            message["ios"] = new JsonMap
            {
                ["action_loc_key"] = ios.ActionLocKey!,
                ["badge"] = ios.Badge,
                ["category"] = ios.Category!,
                ["mutable"] = ios.Mutable,
                ["silent"] = ios.Silent,
                ["sound"] = ios.Sound!,
            };
        if (AmazonOptions is { } amazon) message["amazon"] = new JsonMap { ["consolidation_key"] = amazon.ConsolidationKey! };
        return message;
    }
}
