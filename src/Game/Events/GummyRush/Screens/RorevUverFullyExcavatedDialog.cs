/*
 * Shows the squad cheering around the last of the jelly and lights three lamps in turn, each with
 * the spoons its tier took. Layout builds the lamps unlit. Once the dialog runs, two routines go
 * side by side: one lights the lamps, the other closes the dialog, unless the OK button has
 * answered it before. The lamps are found again by the name that Lamp gives them, so both places
 * must build that name alike.
 */
using System.Collections;
using MarzelMatch.RorevUver;
using static Stage.Ui;

/// <summary>The last spoon is eaten, and each lamp on the way is lit once more. It leaves by itself; what there is for it comes next.</summary>
/// <param name="spoons">In the whole jelly.</param>
public sealed class RorevUverFullyExcavatedDialog(long spoons) : ModalDialog, IHasLayout
{
    /// <summary>
    /// Has to outlast the lamps: the third is lit after .8 + 2 * .6 = 2 seconds, which leaves about
    /// 8 to look at all of them.
    /// </summary>
    private const float LookTime = 10;
    private const float FirstLook = .8f, BetweenLamps = .6f;

    private static readonly RorevUverTier[] _lamps = [RorevUverTier.Tier1, RorevUverTier.Tier2, RorevUverTier.Tier3];

    public static RorevUverFullyExcavatedDialog Example => new(20000);

    public Element Layout() => Dialog("green", Say("GR_Title"), Column(12, Space(0, 24), EventView.Layout("jelly-lane", 620, 330, .5f, static lane =>
    {
        EventView.Figure(lane, "marzel", 470, 690, 300, "cheer");
        EventView.Part(lane, "jelly-heap-3", 640, 560);
        EventView.Figure(lane, "strawick", 820, 690, 330, "cheer")!.FacesLeft = true;
        EventView.Figure(lane, "pipkin", 660, 712, 170, "cheer", 4);
    }, 1).InFront(.5f, 1, Row(26, [.. _lamps.Select(Lamp)])), Space(0, 4),
        Text(Say("GR_Free_Title"), TextStyle.Headline), Text(Say("GR_Free_Body"), TextStyle.Lead.Sized(21)).Sized(560),
        Button("green", Say("OK"), 220, 68).Named("Next").OnEnter().Answers("OK", true)), 760);

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        JXEngineNotifications.RaiseAudio("JellyPartGone");
        StartRoutine(LightLamps());
        StartRoutine(Leave());
    }

    /// <summary>
    /// Multiplies before it divides, as a whole percentage below 100 would be cut to 0 the other
    /// way round. With 20000 spoons, 25 percent would read 20000 * 25 / 100 = 5000.
    /// </summary>
    private Element Lamp(RorevUverTier tier) =>
        Chip("white", LocaleFormatter.formatNumber(spoons * RorevUverContext.GetThresholdPerc(tier) / 100), "jelly-lamp", 34).Named($"Lamp{(int)tier}");

    private IEnumerator LightLamps()
    {
        yield return Wait.Seconds(FirstLook);
        foreach (var tier in _lamps)
        {
            var lamp = Object.Find($"Lamp{(int)tier}")!;
            // First throws when no picture of that name is there, so it must stay the one that
            // Lamp passes to Chip.
            lamp.AllBelow<PictureWidget>(true).First(static picture => picture.PictureName == "jelly-lamp").PictureName = "jelly-lamp-lit";
            lamp.Punch(.25f, .5f);
            RewardSparks.Burst(lamp);
            JXEngineNotifications.RaiseAudio("CatapultLoaded");
            yield return Wait.Seconds(BetweenLamps);
        }
    }

    private IEnumerator Leave()
    {
        yield return Wait.Seconds(LookTime);
        Dialogs.Close(this);
    }
}
