/*
 * Lets the real service clients talk to the publisher that TogetherTest provides. Each test tells
 * one long story with two players: a guild's life, a conversation's life, and the moderation and
 * messages that need internal rights. The steps build on what earlier ones left behind, so their
 * order matters and a new call has to go where its preconditions hold. Read notes a failed call in
 * _failed and goes on, and the first two tests end by asserting that list empty; End is used
 * directly where a value or an expected refusal is checked.
 */
using Orvane.Core.JsonUtil;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Beacon;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Conversation;
using Orvane.Qkit.Services.Finder;
using Orvane.Qkit.Services.Guilds;
using Orvane.Qkit.Services.Location;
using Xunit;

namespace Tests;

/// <summary>What the publisher answers, the client can read: every call once, with the real ones on both sides.</summary>
public class GuildsTogetherTests : TogetherTest
{
    /// <summary>
    /// The key "a" of the notes written below, used both to read that entry and to delete it.
    /// </summary>
    private static readonly HashSet<string> _names = ["a"];
    private static readonly GuildCurrencyTransaction[] _payment = [new("gum", 2)];

    /// <summary>
    /// Collected so that one run names all the calls that failed, not just the first.
    /// </summary>
    private readonly List<string> _failed = [];

    [Fact]
    public void EveryAnswerAboutGuildsIsRead()
    {
        var (one, other) = (NewPlayer(), NewPlayer());
        // The leader creates the guild and acts for it; the guest stays outside until MemberAdd,
        // so the early calls also cover a player without a guild.
        var (leader, guest) = (new GuildsService(one), new GuildsService(other));
        var (own, his) = (one.Session!.PlayerId, other.Session!.PlayerId);
        var created = End(leader.GuildCreate(new GuildCreateParameters(own, "Pips") { Description = "We hum." }));
        // Asserted at once, because nearly everything that follows needs the guild's id.
        Assert.True(created.IsSuccessful, created.ErrorInfo?.Message);
        var guild = created.SuccessValue;
        var gum = new Dictionary<string, int> { ["gum"] = 5 };
        // A nested map and a null value, so that the answers contain more than flat texts and
        // numbers. The nested map under "a" also serves as the group for the GuildMetaGroup calls.
        var notes = new JsonMap { ["a"] = new JsonMap { ["b"] = 1 }, ["none"] = null! };

        Read("PlayerStart", leader.PlayerStart(own));
        // Having no guild must be a successful answer too, not an error; the same holds for
        // PlayerGuildId below.
        Read("PlayerStart without a guild", guest.PlayerStart(his));
        Read("PlayerGet", guest.PlayerGet(own));
        Read("PlayerGet many", guest.PlayerGet([own, his]));
        Read("PlayerGuildId", guest.PlayerGuildId(own));
        Read("PlayerGuildId without a guild", guest.PlayerGuildId(his));
        Read("GetGuildIds", guest.GetGuildIds([own, his]));
        // Closing the guild comes before the guest's request to join, since the next calls list
        // that request and cancel it, which needs one that is still pending. Currencies, meta and
        // extended attributes are filled here as well, so the later reads have something to carry.
        Read(
            "GuildUpdate",
            leader.GuildUpdate(
                guild,
                new GuildUpdateParameters
                {
                    Attributes = new() { InviteStatus = GuildInviteStatus.Closed },
                    Currencies = gum,
                    Meta = notes,
                    ExtendedAttributes = notes
                }));
        Read("PlayerRequestGuild", guest.PlayerRequestGuild(his, guild));
        Read("PlayerRequestsSent", guest.PlayerRequestsSent(his));
        Read("PlayerRequestsSentFull", guest.PlayerRequestsSentFull(his));
        Read("GuildRequestsReceived", leader.GuildRequestsReceived(guild));
        Read("GuildRequestsReceivedFull", leader.GuildRequestsReceivedFull(guild));
        Read("PlayerRequestGuildCancel", guest.PlayerRequestGuildCancel(his, guild));
        // The guest's own request has been withdrawn just before, so the invitation is listed and
        // cancelled with nothing else open between the two.
        Read("GuildInvitePlayer", leader.GuildInvitePlayer(guild, his));
        Read("PlayerInvitesRecieved", guest.PlayerInvitesRecieved(his));
        Read("PlayerInvitesReceivedFull", guest.PlayerInvitesReceivedFull(his));
        Read("GuildInvitesSent", leader.GuildInvitesSent(guild));
        Read("GuildInvitesSentFull", leader.GuildInvitesSentFull(guild));
        Read("GuildInvitePlayerCancel", leader.GuildInvitePlayerCancel(guild, his));
        // The first request and the invitation are both cancelled by now, so he asks anew before
        // MemberAdd takes him in.
        Read("PlayerRequestGuild again", guest.PlayerRequestGuild(his, guild));
        Read("MemberAdd", leader.MemberAdd(guild, his));
        Read("MemberRoleAdd", leader.MemberRoleAdd(guild, his, GuildRole.Leader));
        // Takes back the role just given, so the guest goes through the rest as a member without
        // it.
        Read("MemberRoleRemove", leader.MemberRoleRemove(guild, his, GuildRole.Leader));

        // The reads start after the guild has been filled and has a second member, and most of
        // them are made by the guest, who doesn't lead it.
        Read("GuildGet", guest.GuildGet(guild));
        Read("GuildGetFull", guest.GuildGetFull(guild, true, true, true));
        Read("GuildGetFull many", guest.GuildGetFull([guild]));
        Read("GuildMembers", guest.GuildMembers(guild, GuildRole.Leader));
        Read("GuildMembers many", guest.GuildMembers([guild]));
        Read("MemberGet", guest.MemberGet(guild, own));
        Read("Search", guest.Search("pip", 10, sortFields: [new("members.memberCount", GuildFieldSort.Descending)]));
        Read("RecommendedGuilds", guest.RecommendedGuilds(contextValues: new JsonMap { ["required_level"] = 5 }));
        Read("ValidateGuildAttributes", guest.ValidateGuildAttributes("Pips", "P", "Hello", ["en"]));
        Read("GuildAttributesGet", guest.GuildAttributesGet(guild));
        Read("GuildAttributesGet by name", guest.GuildAttributesGet(guild, new HashSet<string> { "name" }));
        Read("GuildAttributesUpdate", leader.GuildAttributesUpdate(guild, new JsonMap { ["description"] = "We sing." }));
        Read("GuildExtendedAttributesGet", guest.GuildExtendedAttributesGet(guild));
        Read("GuildExtendedAttributesUpdate", leader.GuildExtendedAttributesUpdate(guild, notes));

        Read("GuildCurrenciesGet", guest.GuildCurrenciesGet(guild));
        Read("GuildCurrenciesUpdate", leader.GuildCurrenciesUpdate(guild, gum));
        Read("GuildCurrenciesTransaction", leader.GuildCurrenciesTransaction(guild, _payment));
        Read("GuildMetaUpdate", leader.GuildMetaUpdate(guild, notes));
        Read("GuildMetaGet", guest.GuildMetaGet(guild, _names));
        Read("GuildMetaGet many", guest.GuildMetaGet([guild]));
        Read("GuildMetaGroupGet", guest.GuildMetaGroupGet(guild, "a", _names));
        Read("GuildMetaGroupUpdate", leader.GuildMetaGroupUpdate(guild, "a", notes));
        // JSON Patch can add "/a/8" only where "/a" already exists. That is why the metadata is
        // written before this step and "a" is deleted after it.
        Read("GuildMetaPatch", leader.GuildMetaPatch(guild, [new JsonPatchOperationAdd("/a/8", new JsonFragment("120"))]));
        Read("GuildMetaDelete", leader.GuildMetaDelete(guild, _names));

        Read("PlayerCurrenciesGet", guest.PlayerCurrenciesGet(his));
        Read("PlayerCurrenciesUpdate", guest.PlayerCurrenciesUpdate(his, gum));
        Read("PlayerCurrenciesTransaction", guest.PlayerCurrenciesTransaction(his, _payment));
        // Deletes "a", though the player only ever got "gum": removing a name that isn't there
        // must still succeed. MemberCurrenciesDelete below relies on the same rule.
        Read("PlayerCurrenciesDelete", guest.PlayerCurrenciesDelete(his, _names));
        // Nothing in this test writes metadata for the leader as a player, so this reads the
        // answer for someone who has none of his own making.
        Read("PlayerMetaGet", leader.PlayerMetaGet(own));
        Read("PlayerMetaUpdate", guest.PlayerMetaUpdate(his, notes));
        Read("PlayerMetaDelete", guest.PlayerMetaDelete(his, _names));
        Read("MemberCurrenciesGet", guest.MemberCurrenciesGet(guild, his));
        Read("MemberCurrenciesUpdate", guest.MemberCurrenciesUpdate(guild, his, gum));
        Read("MemberCurrenciesTransaction", guest.MemberCurrenciesTransaction(guild, his, _payment));
        Read("MemberCurrenciesDelete", guest.MemberCurrenciesDelete(guild, his, _names));
        Read("MemberMetaGet", guest.MemberMetaGet(guild, own));
        Read("MemberMetaUpdate", guest.MemberMetaUpdate(guild, his, notes));
        Read("MemberMetaDelete", guest.MemberMetaDelete(guild, his, _names));

        Read("Boost", new GameEndPointService(one).Boost(guild.Value));
        var started = End(new GameEndPointService(other).StartRorevUver(guild.Value, 1, 2, 3, 4));
        // A refusal by the game's end point must come through as a GuildError as well, not as an
        // answer that can't be read.
        Assert.Equal(GuildError.InvalidParameters, started.ErrorValue);
        // The second boost is still a successful result: the refusal stands in responseCode, and
        // guild and player are delivered with it.
        var again = End(new GameEndPointService(one).Boost(guild.Value)).SuccessValue!;
        Assert.Equal((ResponseCode.BOOST_NOT_ELIGIBLE, guild, own), (again.responseCode, again.GuildBlob!.GuildId, again.GuildPlayerBlob!.PlayerId));

        Read("MemberBan", leader.MemberBan(guild, his));
        Read("MembersBanned", guest.MembersBanned(guild));
        Read("MemberUnban", leader.MemberUnban(guild, his));
        // The leader leaves last, because the bans above are made in his name.
        Read("MemberRemove", leader.MemberRemove(guild, own));
        // Joins the outcome of all the Read calls; xUnit prints the collected texts if there are
        // any.
        Assert.Empty(_failed);
    }

    [Fact]
    public void EveryAnswerAboutTalksIsRead()
    {
        var (one, other) = (NewPlayer(), NewPlayer());
        var (host, guest) = (new ConversationService(one), new ConversationService(other));
        var (own, his) = (one.Session!.PlayerId, other.Session!.PlayerId);

        // The conversation is private, so the guest comes in by an invitation and not by a Join of
        // his own.
        Read("Join", host.Join(new JoinParameters.Builder("yard") { AccessType = AccessType.Private }.Build()));
        Read("Invite", host.Invite("yard", [his]));
        // The same invitation is seen from both sides: the guest finds its sender, the host its
        // receiver. Single also fails if more than one is pending.
        Assert.Equal(own, End(guest.GetIncomingPendingInvites()).SuccessValue!.Single().Sender);
        Assert.Equal(his, End(host.GetOutgoingPendingInvites()).SuccessValue!.Single().Receiver);
        Read("CancelInvite", host.CancelInvite("yard", [his]));
        // Proves that the cancelled invitation is really gone, so the host has to invite again
        // before AcceptInvite can work.
        Assert.Equal(RespondToInviteError.NoInvite, End(guest.DeclineInvite("yard")).ErrorValue);
        End(host.Invite("yard", [his]));
        Read("AcceptInvite", guest.AcceptInvite("yard"));
        Read("Message", host.Message(new MessageParameters.Builder("yard", "Hello", "en").Build()));
        // The message just sent is the first in this conversation and so has number 1, by which
        // the edit, the report and the read mark address it.
        Read("EditMessage", host.EditMessage("yard", 1, new JsonMap { ["seen"] = 1 }));
        Read("ReportMessage", guest.ReportMessage(new ReportMessageParameters.Builder("yard", 1) { CategoryCodes = ReportCategoryCode.Spam }.Build()));
        Read("MarkRead", guest.MarkRead("yard", 1, ConversationFilter.Messages));
        Read("EditMeta", host.EditMeta(new EditMetaParameters.Builder("yard") { MetaData = new JsonMap { ["a"] = 1 } }.Build()));
        Assert.Equal("Hello",
            End(guest.GetSubscribedConversations(new GetSubscribedConversationsParameters.Builder().Build())).SuccessValue!["yard"].LastMessage.Text);
        // The answer brings the host's message back with its new visibility, for the guest who hid
        // him. ShowUsers then undoes it.
        Assert.Equal(MessageVisibility.UserHidden, End(guest.HideUsers("yard", [own])).SuccessValue!.Messages.Single().Visibility);
        Read("ShowUsers", guest.ShowUsers("yard", [own]));
        Read("IgnoreUsers", guest.IgnoreUsers([own]));
        Assert.Equal([own], End(guest.GetIgnoredUsers()).SuccessValue!);
        Read("AcknowledgeUsers", guest.AcknowledgeUsers([own]));
        // The list held the host after IgnoreUsers and must be empty again after AcknowledgeUsers.
        Assert.Empty(End(guest.GetIgnoredUsers()).SuccessValue!);
        Assert.Equal("de", End(guest.SetUserLanguage("de")).SuccessValue);
        Assert.Equal("de", End(guest.GetUserLanguage()).SuccessValue);
        Read("ReportUsers",
            guest.ReportUsers(new ReportUsersParameters.Builder("yard") { OffensivePids = [own], CategoryCodes = ReportCategoryCode.Spam }.Build()));
        Assert.Empty(End(guest.GetSupportedLanguages()).SuccessValue!);
        Assert.False(End(guest.SetUserTranslationStatus(true)).SuccessValue); // nobody translates here, and that is what he reads
        // Comes after the guest's last call, since from here on he no longer belongs to the
        // conversation.
        Assert.Equal([his], End(host.RemoveUsers("yard", [his])).SuccessValue!.RemovedPids);
        Read("Unsubscribe", host.Unsubscribe("yard"));
        Assert.Empty(_failed);
    }

    /// <summary>The publisher keeps order in its own process; a player's game can't.</summary>
    [Fact]
    public void TheHouseKeepsOrder()
    {
        var (one, other) = (NewPlayer(), NewPlayer());
        var (host, guest) = (new ConversationService(one), new ConversationService(other));
        var his = other.Session!.PlayerId;
        var client = new ServiceClient(NewWebClient(), Settings);
        // This client has no player's session and works with internal rights instead. The
        // moderation and the beacon messages below go through it.
        client.SetInternalAuth();
        var house = new ConversationService(client);
        // No access type is given here, and the guest can join without an invitation.
        End(host.Create(new CreateParameters.Builder { ConversationId = "yard" }.Build()));
        End(guest.Join(new JoinParameters.Builder("yard").Build()));

        Assert.True(End(house.SuspendUsers(his, his, 3600)).IsSuccessful);
        // The 3600 seconds end one hour after the present Clock. Both lookups use his id as a text
        // key.
        Assert.Equal(Clock.AddHours(1), End(house.GetUserPreferences(his)).SuccessValue![his.ToString()!].Suspensions![his.ToString()!].EndTime);
        Assert.Equal(ConversationMessageError.WriteAccessDenied, Say());
        // Moves exactly to the end of the suspension, where it no longer holds: the next Say gets
        // through and becomes message 1.
        Clock = Clock.AddHours(1);
        Assert.Null(Say());
        Assert.True(End(host.BlockUsers("yard", [his], one.Session!.PlayerId, false)).IsSuccessful);
        Assert.Equal(ConversationMessageError.WriteAccessDenied, Say());
        // A blocked player can't lift his own block; the same call made by the host succeeds in
        // the next step.
        Assert.Equal(ConversationReadError.ReadAccessDenied, End(guest.UnblockUsers("yard", [his], his, true)).ErrorValue);
        Assert.True(End(host.UnblockUsers("yard", [his], one.Session.PlayerId, false)).IsSuccessful);

        Assert.Equal(1, End(house.RemoveMessage("yard", 1, his, 0)).SuccessValue!.MessageId);
        End(host.Message(new MessageParameters.Builder("yard", "Hello", "en").Build()));
        // Message 1 was removed and the host's new one has number 2. Refused messages use up no
        // number, and the number of a removed one isn't given out again.
        Assert.Equal([2L],
            End(host.Get(["yard"], ConversationFilter.Messages, null, null)).SuccessValue!["yard"]!.Messages.Select(static message => message.MessageId));
        Assert.True(End(house.RemoveConversation("yard", his, false)).IsSuccessful);
        // A removed conversation is told apart from a forbidden one: the error is no longer
        // WriteAccessDenied.
        Assert.Equal(ConversationMessageError.ConversationDoesNotExist, Say());

        var heard = new List<string>();
        Publisher.Lines.Open(heard.Add, static () => { }).Receive($"5 session access_token:nat|24|7|{other.Session.Token} cid:273");
        // Drops what the line said in reply to the login, so that just the published messages are
        // compared.
        heard.Clear();
        Assert.True(End(new BeaconService(client).PublishToPlayerIds(new HashSet<Pid> { his }, "tea", "{\"is\":\"ready\"}")).IsSuccessful);
        Assert.True(End(new BeaconService(client).PublishToApp("tea", "one\nipub two")).IsSuccessful);
        // The first message reaches him by his player id, the second as a user of the app. The
        // line break in "one\nipub two" arrives as a blank, so one message stays one line and
        // isn't taken for two.
        Assert.Equal(["ipub type:tea msg:{\"is\":\"ready\"}", "ipub type:tea msg:one ipub two"], heard);
        // The finder wraps its reason: NotFound is found one level down, in InnerError.
        Assert.Equal(FinderServiceError.NotFound, End(new FinderService(one, Settings).GetDocument("a", "b")).ErrorInfo!.InnerError!.Error);
        Assert.Null(End(new LocationService(one).GetLocation()).City);

        // Sends a message as the guest and gives the reason of a refusal, or null if it was sent.
        // Each success adds a message, which shifts the numbers checked above.
        ConversationMessageError? Say() =>
            End(guest.Message(new MessageParameters.Builder("yard", "Hello", "en").Build())) is { IsSuccessful: false } refused ? refused.ErrorValue : null;
    }

    /// <summary>
    /// Waits for the call and notes its name and error if it failed. It checks only that the answer
    /// could be read as a success, not what it contains. The text of the inner exception is added
    /// because that is where a parsing error would tell its cause.
    /// </summary>
    private void Read<T>(string call, Task<T> task) where T : Result
    {
        if (End(task) is { IsSuccessful: false } result) _failed.Add($"{call}: {result.ErrorInfo!.Message} {result.ErrorInfo.Exception?.Message}");
    }
}
