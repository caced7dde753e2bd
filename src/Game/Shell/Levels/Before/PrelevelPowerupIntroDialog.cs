using System.Globalization;
using static Stage.Ui;

/// <summary>Shows once what can be taken along into a level, and when each of them opens.</summary>
public class PrelevelPowerupIntroDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Dialog("gold", Say("PreLevel_Intro_Title"), Column(
        18, Space(560, 8),
        Text(Say("PreLevel_Intro_Text"), TextStyle.Body.Sized(22)).Sized(480),
        Grid(4, 14, [.. PrelevelPowerupManager.Instance.OrNull()?.PrelevelPowerupList.Select(About) ?? []]),
        Button("green", Say("PowerupUnlocked_Take"), 260, 74).Answers("Close", true).OnEnter()), 840);

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        Track("view");
        JXEngineNotifications.RaiseAudio("PowerupUnlocked");
    }

    protected override void OnDestroyed()
    {
        PrelevelPowerupManager.EventPrelevelPowerupBuyDialog(true);
        Track("close");
    }

    private static Element About(ProtoPowerup powerup)
    {
        var opensAt = PrelevelPowerupManager.Instance!.LevelUnlockDict.GetValueOrDefault(powerup.id!);
        var isOpen = opensAt <= GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum();
        return Frame("well", 8, 14, Column(8,
            Icon(powerup.iconName ?? "", 72).With<Widget>(icon => icon.Color = Color.White.Fade(isOpen ? 1 : .45f)),
            Text(Say($"PreLevel_{powerup.id}_Name"), TextStyle.Lead.Sized(18) with { Color = TextStyle.Ink }).Sized(126, 50),
            Chip(
                isOpen ? "green" : "white",
                isOpen ? Say("PreLevel_Intro_OpenNow") : QLoc.T2("Dialogs", "PreLevel_Powerup_OpensAt", "level", opensAt), "", 26)));
    }

    private static void Track(string what) => StatManager.TrackCount(
        "dialog", "pre_level_powerup", "info_autopop", what, "prelevel",
        (GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() ?? 0).ToString(CultureInfo.InvariantCulture), 1);
}
