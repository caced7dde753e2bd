using MarzelMatch.Data;

/// <summary>What expressions in the data ask about quests.</summary>
public partial class JXQuestManager
{
    public static bool IsQuestComplete(string? questId) => StateName(questId) == "complete";

    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit()
    {
        Register("isQuestStartable", "questId", static id =>
            Instance.OrNull() is { } quests && quests.GetQuest(id) is { IsIdle: true } quest && quests.AreQuestRequirementsMet(quest, false));
        Register("isQuestCompleted", "questId", static id => IsQuestComplete(id));
        Register("getQuestStartTime", "questId", static id => Instance.OrNull()?.GetStartTime(id) ?? 0L);
        Register("getQuestProgress", "questId", static id => Instance.OrNull()?.GetProgress(id) ?? 0f);
        Register("isQuestStarted", "questId", static id => Instance.OrNull()?.GetStartTime(id) > 0);
        Register("showQuestIntro", "questId", static id =>
        {
            if (Instance.OrNull() is not { } quests) return false;
            quests.ShowDialog(id, null);
            return true;
        });
        Register("IsNeighbourHere", "figure", static figure => RoomCameraManager.Instance.OrNull() is { } camera && IsSeen(figure, camera));
        ProtoExpression.RegisterFunction("IsTalkToCome", null, static (_, _) => TalksToCome.All.Any());
        ProtoExpression.RegisterFunction("IsAnotherDay", null, static (_, _) => Greeting.IsAnotherDay);
        Register("GetQuestState", "questId", static id => StateName(id));
        Register("IsQuestActive", "quest_id", static id => StateName(id) == "active");
    }

    /// <summary>He isn't on his way out, and nobody would take him for Marzel, who speaks of him.</summary>
    private static bool IsSeen(string? figure, RoomCameraManager camera) => World.All<WalkerFigure>()
        .Exists(walker => walker.Figure.Figure == figure && walker.StandsHere
            && camera.IsPointOnScreen(walker.Object.Position)
            && !(RoomSpeechBubbleManager.Instance.OrNull()?.Marzel.OrNull() is { } marzel && OnStage.AreClose(marzel, walker)));

    private static string StateName(string? questId) => Instance.OrNull()?.GetState(questId) switch
    {
        null => "",
        ProtoQuestState.Active => "active",
        ProtoQuestState.Complete => "complete",
        _ => "idle",
    };

    private static void Register(string name, string argument, Func<string?, bool> answer) =>
        Register(name, argument, id => ProtoExpression.ToObject(answer(id)));

    private static void Register(string name, string argument, Func<string?, object> answer) => ProtoExpression.RegisterFunction(
        name, "'quest_id'", (_, args) =>
        {
            ProtoExpression.CheckArgCount(name, args, argument);
            return answer(args[0] as string);
        });
}
