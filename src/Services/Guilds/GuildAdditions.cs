/*
 * Says which extra parts a guild request asks for. The three types hold a flag for each part, and
 * their ToList methods give GuildsUtil.ToAdditions the flags with the names to send. The struct
 * takes its flags in the constructor; the two classes have private setters, so they are filled
 * through their nested builders, and what Build has handed out no longer changes.
 */
namespace Orvane.Qkit.Services.Guilds;

/// <summary>What an answer shall hold beside the usual.</summary>
public readonly struct GuildAdditionOptions(bool addPresence, bool addMemberMeta, bool addLocale, bool addExtendedAttributes)
{
    /// <summary>
    /// Two flags mean locale and extended attributes here, not the first two of the longer
    /// constructor; presence and member meta stay off.
    /// </summary>
    public GuildAdditionOptions(bool addLocale, bool addExtendedAttributes) : this(false, false, addLocale, addExtendedAttributes)
    {
    }

    public bool AddPresence { get; } = addPresence;
    public bool AddMemberMeta { get; } = addMemberMeta;
    public bool AddLocale { get; } = addLocale;
    public bool AddExtendedAttributes { get; } = addExtendedAttributes;

    public List<KeyValuePair<string, string?>> ToList() =>
        GuildsUtil.ToAdditions((AddPresence, "presence"), (AddMemberMeta, "member_meta"), (AddLocale, "locale"), (AddExtendedAttributes, "extendedAttributes"));
}

/// <summary>What a whole guild shall hold beside the usual.</summary>
public sealed class GetGuildFullAdditionalParams
{
    public bool AddPresence { get; private set; }
    public bool AddMemberMeta { get; private set; }
    public bool AddPlayerMeta { get; private set; }
    public bool AddLocale { get; private set; }
    public bool AddCurrencies { get; private set; }
    public bool AddExtendedAttributes { get; private set; }

    /// <summary>
    /// The names follow no common pattern, as "player_meta", "currencies_str" and
    /// "extendedAttributes" show, so they can't be made from the property names.
    /// </summary>
    public List<KeyValuePair<string, string?>> ToList() => GuildsUtil.ToAdditions(
        (AddPresence, "presence"), (AddMemberMeta, "member_meta"), (AddPlayerMeta, "player_meta"), (AddLocale, "locale"), (AddCurrencies, "currencies_str"),
        (AddExtendedAttributes, "extendedAttributes"));

    public sealed class Builder
    {
        private GetGuildFullAdditionalParams _built = new();

        public void SetPresence() => _built.AddPresence = true;
        public void SetMemberMeta() => _built.AddMemberMeta = true;
        public void SetPlayerMeta() => _built.AddPlayerMeta = true;
        public void SetLocale() => _built.AddLocale = true;
        public void SetCurrencies() => _built.AddCurrencies = true;
        public void SetExtendedAttributes() => _built.AddExtendedAttributes = true;

        public GetGuildFullAdditionalParams Build()
        {
            // The finished object goes out and the builder works on with a copy, so a later Set
            // doesn't reach it. SetPresence, Build, SetLocale, Build give one object with presence
            // and a second with both. A shallow copy is enough, as the members are all bools.
            var built = _built;
            _built = (GetGuildFullAdditionalParams)built.MemberwiseClone();
            return built;
        }
    }
}

/// <summary>What a list of members shall hold beside the usual.</summary>
public sealed class GetGuildMembersAdditionalParams
{
    public bool AddPresence { get; private set; }
    public bool AddMemberMeta { get; private set; }
    public bool AddPlayerMeta { get; private set; }

    public List<KeyValuePair<string, string?>> ToList() =>
        GuildsUtil.ToAdditions((AddPresence, "presence"), (AddMemberMeta, "member_meta"), (AddPlayerMeta, "player_meta"));

    public sealed class Builder
    {
        private GetGuildMembersAdditionalParams _built = new();

        public void SetPresence() => _built.AddPresence = true;
        public void SetMemberMeta() => _built.AddMemberMeta = true;
        public void SetPlayerMeta() => _built.AddPlayerMeta = true;

        public GetGuildMembersAdditionalParams Build()
        {
            // Flags carry over into the next Build and none can be taken back, so a fresh choice
            // needs a new builder.
            var built = _built;
            _built = (GetGuildMembersAdditionalParams)built.MemberwiseClone();
            return built;
        }
    }
}
