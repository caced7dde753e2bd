using CoreRack;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Guilds;
using Stage;
using Xunit;

namespace Tests;

/// <summary>Squads against the game's own publisher, whose calendar the test turns.</summary>
public abstract class SquadTest : SyncTest
{
    protected const string OwnName = "The Late Pears";

    protected static readonly TimeSpan Week = TimeSpan.FromDays(7);

    protected FixedTime Clock { get; } = new() { Now = new DateTimeOffset(2026, 5, 7, 12, 0, 0, TimeSpan.Zero) };

    protected static SquadsManager Squads => SquadsManager.Instance!;
    protected static int Sugar => InventoryHelper.Currency!.GetCount("sugar");

    protected override void Prepare() => WallClock.Provider = Clock;

    protected void StartWithoutSquad()
    {
        Start("one", 30);
        Await(static () => SquadsManager.IsOnline);
        Squads.RefreshGuildId();
        Await(static () => Squads.PlayerGuildId == 0);
    }

    /// <summary>It is his own, and races.</summary>
    protected void StartWithSquad()
    {
        StartWithoutSquad();
        Create();
        Await(static () => Squads.WeeklyRace?.History.Current != null);
    }

    /// <summary>Those that he is recommended.</summary>
    protected IReadOnlyList<GuildBlob?> FindSquads()
    {
        IReadOnlyList<GuildBlob?>? found = null;
        SquadsManager.GetRecommendedGuilds(squads => found = squads);
        Await(() => found != null);
        return found!;
    }

    /// <summary>What a call tells when it has ended.</summary>
    protected bool Hear(Action<Action<bool>> call)
    {
        bool? answer = null;
        call(said => answer = said);
        Await(() => answer != null);
        return answer!.Value;
    }

    protected bool Join(GuildBlob squad)
    {
        bool? isIn = null;
        Assert.Equal(JoinGuildError.NoError, Squads.TryJoinGuild(squad, null, hasJoined => isIn = hasJoined));
        Await(() => isIn == false || Squads.GuildBlob != null);
        return isIn!.Value;
    }

    protected bool Create(string name = OwnName)
    {
        long? id = null;
        SquadsManager.OnSquadsGuildCreated += (guild, _) => id = guild;
        Assert.True(Squads.CreateGuild(name, "We begin at noon.", 15, 3));
        Await(() => id == -1 || Squads.GuildBlob != null);
        return id > 0;
    }

    /// <summary>Or the leader asks him to.</summary>
    protected void LeaveElsewhere()
    {
        Packages.Guild!.Service!.MemberRemove(new GuildId(Squads.PlayerGuildId), JXGameManager.GetPlayerIdOrDefault());
        Await(static () => !Squads.InGuild);
    }

    protected void FinishAWeek()
    {
        StartWithSquad();
        Win("21");
        JXGameManager.SaveUserBlobImmediate(true);
        Host.Run(60);
        Clock.Now += Week;
        Start("one");
        Await(static () => Squads.HasWeeklyRaceReward);
    }

    protected void Win(string level, int attempts = 1, bool isNew = true)
    {
        GameProgressManager.Instance!.ResetLevelData(level, attempts);
        RackNotifications.Shown.RaiseLevelAttemptEnded(new(level, true, 3, isNew, 3));
        Host.Run(30);
    }

    /// <summary>The line breaks whenever the game asks for something with that in its address.</summary>
    protected static void LoseCalls(string part) => Packages.Net!.WebClient.RewriteHook = request =>
    {
        if (request.Url!.Contains(part, StringComparison.Ordinal)) request.Url = OrvaneConstants.TolmUrl + "nowhere";
    };

    protected void Click<T>(string button) where T : ModalDialog => Click(button, static () => JXUIManager.Instance!.GetOpenDialog<T>().OrNull()?.Object);

    /// <summary>In the topmost sheet, as soon as one has it.</summary>
    protected void Click(string button) => Click(button, static () => JXUIManager.Instance!.OpenDialogs is [.., { IsClosing: false } top] ? top.Object : null);

    private void Click(string button, Func<SceneObject?> sheet)
    {
        Button? found = null;
        Await(() => (found = sheet().OrNull()?.AllBelow<Button>().Find(one => one.Object.Name == button)) != null);
        found!.Click();
    }
}
