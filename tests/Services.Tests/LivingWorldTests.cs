/*
 * Lets a new player join a guild, ask for help and play a weekly league, while the test moves the
 * clock one day at a time. The invitation to the company comes first, since the guild, the
 * standings and the messages checked later depend on others being there. Messages and gifts are
 * read only after the seventh day, when there has been time for them to gather.
 */
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Conversation;
using Orvane.Qkit.Services.Guilds;
using Orvane.Qkit.Services.LeaderboardV2;
using Orvane.Qkit.Services.Storage;
using Xunit;

namespace Tests;

/// <summary>A new player meets the publisher's own ones with the client that his game has, and a week passes in a second.</summary>
public class LivingWorldTests : TogetherTest
{
    [Fact]
    public void ANewPlayerIsntAlone()
    {
        Publisher.Company.Invite(TimeZoneInfo.Utc);
        var client = NewPlayer();
        var me = client.Session!.PlayerId;
        var guilds = new GuildsService(client);
        var guild = End(guilds.RecommendedGuilds(contextValues: new JsonMap { ["required_level"] = 12 })).SuccessValue!.RecommendedGuilds![0]!.GuildId;
        Assert.True(End(guilds.PlayerRequestGuild(me, guild)).IsSuccessful);
        Assert.InRange(End(guilds.GuildGetFull(guild, true, false, false)).SuccessValue!.Members!.Count, 8, 12);

        // The conversation's name is derived from the guild's id, so it can only be built once a
        // guild has been found.
        var talk = $"guild_{guild}_conversation";
        var chat = new ConversationService(client);
        var wish = new JsonMap { ["type"] = "HelpRequest", ["requestPid"] = me.ToString(), ["args"] = null!, ["playerName"] = "Anna" };
        Assert.True(End(chat.Message(new MessageParameters.Builder(talk, "help", "en") { MetaData = wish }.Build())).IsSuccessful);
        var board = new LeaderboardId("LeagueWeekly");
        var boards = new LeaderboardV2ServiceJson(client, Settings);
        for (var day = 1; day <= 7; day++)
        {
            Assert.True(End(boards.IncrementScore(board, 80)).IsSuccessful);
            // The league is full on each of the seven days, not just at the end: 30 entries,
            // whatever the player's sum of 80 to 560.
            var standings = End(boards.GetLeaderboardDataForPlayerId(board, me, 0, 0, 30, false, true, null, false)).Entries;
            Assert.Equal(30, standings.Count);
            Clock = Clock.AddDays(1);
        }

        var messages = End(chat.Get([talk], ConversationFilter.Messages, null, new Orvane.Qkit.Services.Conversation.Range(100))).SuccessValue![talk]!.Messages;
        // At least ten is also what gives the next check its meaning, as All is true for an empty
        // sequence.
        Assert.InRange(messages.Count(message => message.Pid != me && message.Text != ""), 10, 60);
        Assert.True(messages.Where(message => message.Pid != me).All(static message => message.Meta!["computer"] is true));
        var gifts = End(new StorageService(client, Settings).GetBlobs([me], "friend_append_log", true, true)).Blobs.Values.Single().Blob!.Entries;
        Assert.All(gifts, static gift => Assert.Equal($"appendInboxItemKey:{gift.Writer};appendInboxItemType:6;", gift.Text));
        // Assert.All passes when there is nothing to look at, so this line proves that there were
        // gifts.
        Assert.NotEmpty(gifts);
    }
}
