using Orvane.Core.Tasks;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>Tells what happens in the player's guilds as it happens.</summary>
public abstract class GuildsNotifierBase : Disposable
{
    public abstract event EventHandler<InvitationRecievedEventArgs>? InvitationRecieved;
    public abstract event EventHandler<RequestRecievedEventArgs>? RequestRecieved;
    public abstract event EventHandler<PlayerJoinedEventArgs>? PlayerJoined;
    public abstract event EventHandler<PlayerLeftEventArgs>? PlayerLeft;
    public abstract event EventHandler<PlayerEjectedEventArgs>? PlayerEjected;
    public abstract event EventHandler<RoleAddedEventArgs>? RoleAdded;
    public abstract event EventHandler<RoleRemovedEventArgs>? RoleRemoved;
    public abstract event EventHandler<PresenceChangedEventArgs>? PresenceChanged;
    public abstract event EventHandler<AttributesChangedEventArgs>? AttributesChanged;
    public abstract event EventHandler<ExtendedAttributesChangedEventArgs>? ExtendedAttributesChanged;
    public abstract event EventHandler<MetaAttributesChangedEventArgs>? MetaAttributesChanged;
    public abstract event EventHandler<MetaPatchRequestReceivedEventArgs>? MetaPatchRequestReceived;
    public abstract event EventHandler<CurrencyTransactionReceivedEventArgs>? CurrencyTransactionReceived;
    public abstract event EventHandler<CustomRoleAddedEventArgs>? CustomRoleAdded;
    public abstract event EventHandler<CustomRoleRemovedEventArgs>? CustomRoleRemoved;
}
