using Orvane.Core.JsonUtil;
using Orvane.Core.QLogger;
using Orvane.Core.Tasks;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>Turns a message into its event. What it doesn't know, it passes over.</summary>
public abstract class GuildsNotifierCommon : GuildsNotifierBase
{
    private readonly LoggerBase _logger = LoggerFactory.Instance.ForType<GuildsNotifierCommon>();

    public override event EventHandler<InvitationRecievedEventArgs>? InvitationRecieved;
    public override event EventHandler<RequestRecievedEventArgs>? RequestRecieved;
    public override event EventHandler<PlayerJoinedEventArgs>? PlayerJoined;
    public override event EventHandler<PlayerLeftEventArgs>? PlayerLeft;
    public override event EventHandler<PlayerEjectedEventArgs>? PlayerEjected;
    public override event EventHandler<RoleAddedEventArgs>? RoleAdded;
    public override event EventHandler<RoleRemovedEventArgs>? RoleRemoved;
    public override event EventHandler<PresenceChangedEventArgs>? PresenceChanged;
    public override event EventHandler<AttributesChangedEventArgs>? AttributesChanged;
    public override event EventHandler<ExtendedAttributesChangedEventArgs>? ExtendedAttributesChanged;
    public override event EventHandler<MetaAttributesChangedEventArgs>? MetaAttributesChanged;
    public override event EventHandler<MetaPatchRequestReceivedEventArgs>? MetaPatchRequestReceived;
    public override event EventHandler<CurrencyTransactionReceivedEventArgs>? CurrencyTransactionReceived;
    public override event EventHandler<CustomRoleAddedEventArgs>? CustomRoleAdded;
    public override event EventHandler<CustomRoleRemovedEventArgs>? CustomRoleRemoved;

    public void ProcessGuildsCommand(JsonMap json)
    {
        var time = TimeUtil.TimestampToDateTime(CollectionsUtil.GetLong(json, "timestamp"));
        var app = CollectionsUtil.GetLong(json, "appid");
        var guild = new GuildId(CollectionsUtil.GetLong(json, "guildId"));
        var actor = CollectionsUtil.GetLong(json, json.ContainsKey("actor") ? "actor" : "playerId");
        var player = actor > 0 ? new Pid(actor) : default;
        var member = json.TryGetValue("memberData", out var data) ? GuildMemberView.Parse(Json.Serialize(data)!) : null;
        var settings = CollectionsUtil.GetDictionary(json, "settings");

        switch (CollectionsUtil.GetString(json, "type"))
        {
            case "inviteJoinGuild": Raise(InvitationRecieved, new(time, app, guild, player)); break;
            case "requestJoinGuild": Raise(RequestRecieved, new(time, app, guild, player)); break;
            case "joinGuild": Raise(PlayerJoined, new(time, app, guild, player, member)); break;
            case "leaveGuild": Raise(PlayerLeft, new(time, app, guild, player)); break;
            case "ejectFromGuild": Raise(PlayerEjected, new(time, app, guild, player)); break;
            case "addGuildRole" when CollectionsUtil.GetString(json, "role") is { Length: > 0 } role:
                if (GuildsUtil.GuildRoles.TryGetValue(role, out var added)) Raise(RoleAdded, new(time, app, guild, player, added, member));
                else Raise(CustomRoleAdded, new(time, app, guild, player, role, member));
                break;
            case "removeGuildRole" when CollectionsUtil.GetString(json, "role") is { Length: > 0 } role:
                if (GuildsUtil.GuildRoles.TryGetValue(role, out var removed)) Raise(RoleRemoved, new(time, app, guild, player, removed, member));
                else Raise(CustomRoleRemoved, new(time, app, guild, player, role, member));
                break;
            case "presence" when GuildsUtil.GuildPresenceStatuses.TryGetValue(CollectionsUtil.GetString(json, "status", "")!, out var status):
                Raise(PresenceChanged, new(time, app, guild, player, status));
                break;
            case "attributes" when settings != null && CollectionsUtil.GetDictionary(settings, "attributes") is { } attributes:
                Raise(AttributesChanged, new(time, app, guild, player, ReadAttributes(attributes)));
                break;
            case "extendedAttributes": Raise(ExtendedAttributesChanged, new(time, app, guild, player, settings)); break;
            case "guildMeta": Raise(MetaAttributesChanged, new(time, app, guild, player, settings)); break;
            case "metaPatch" when CollectionsUtil.GetObject(json, "patchRequest") is { } patch:
                Raise(MetaPatchRequestReceived, new(time, app, guild, player, JsonPatchOperationUtil.Parse(Json.Serialize(patch)!)));
                break;
            case "currency": Raise(CurrencyTransactionReceived, new(time, app, guild, player, CollectionsUtil.GetDictionary(json, "currencies"))); break;
        }
    }

    private void Raise<T>(EventHandler<T>? handlers, T arguments) => EventsUtil.SafeInvoke(handlers, _logger, this, arguments);

    private static GuildAttributesUpdateParameters ReadAttributes(JsonMap values) => new()
    {
        Name = CollectionsUtil.GetString(values, "name"),
        Description = CollectionsUtil.GetString(values, "description"),
        Alias = CollectionsUtil.GetString(values, "alias"),
        MemberCount = CollectionsUtil.GetNullableInt(values, "memberCount"),
        AdditionalMaxMembers = CollectionsUtil.GetNullableInt(values, "additionalMaxMembers"),
        Level = CollectionsUtil.GetNullableInt(values, "level"),
        InviteStatus = GuildsUtil.GuildInviteStatuses.TryGetValue(CollectionsUtil.GetString(values, "inviteStatus", "")!, out var status) ? status : null,
    };
}
