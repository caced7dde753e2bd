using Orvane.Core.JsonUtil;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>What isn't set stays as it is.</summary>
public sealed class GuildUpdateParameters : GuildRecord
{
    public GuildAttributesUpdateParameters? Attributes { get; set; }
    public Dictionary<string, int>? Currencies { get; set; }
    public JsonMap? Meta { get; set; }

    /// <summary>Texts with bad words of these languages are refused.</summary>
    public string[]? ProfanityLocales { get; set; }

    /// <inheritdoc cref="ProfanityLocales"/>
    public string[]? Locales
    {
        get => ProfanityLocales;
        set => ProfanityLocales = value;
    }

    public JsonMap? ExtendedAttributes { get; set; }

    protected override void WriteMembers(JsonFragment fragment)
    {
        fragment.PutRecord("attributes", Attributes);
        fragment.PutMap("currencies", Currencies);
        fragment.PutMap("meta", Meta);
        fragment.PutMap("extendedAttributes", ExtendedAttributes);
    }
}
