using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Messaging;

/// <summary>A text that is written down at the publisher, and what is filled in there.</summary>
public class BasicNotificationParameters(int templateId, JsonMap? templateParameters = null, string? locale = null)
{
    public int TemplateId { get; } = templateId;
    public JsonMap? TemplateParameters { get; } = templateParameters;
    public string? Locale { get; } = locale;

    /// <param name="recipient">Only where several are written to at once.</param>
    public virtual JsonMap ToDictionary(Pid? recipient = null)
    {
        var message = new JsonMap { ["template_id"] = TemplateId };
        if (TemplateParameters != null) message["params"] = TemplateParameters;
        if (Locale != null) message["locale"] = Locale;
        if (recipient is { } player) message["qid"] = player.ToString()!;
        return message;
    }
}
