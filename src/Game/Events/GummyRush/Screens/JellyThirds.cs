/*
 * Shows the squad's score as a bar with a lamp and a heap of prizes for each of three tiers.
 * Layout places the parts at the tiers' thresholds and, once they are built, collects them by name
 * into _lamps. Show can then be called with each new score; it fills the bar, lights the lamps
 * reached and celebrates those that were dark before.
 */
using MarzelMatch.RorevUver;
using static Stage.Ui;

/// <summary>How far the squad has eaten its way through: a lamp at each third, and over it what is heaped up for everybody.</summary>
public sealed class JellyThirds : Component
{
    private const float BarHeight = 24, BesideBar = 15;
    private const int Sparks = 26;

    private readonly List<(RorevUverTier Tier, SceneObject Heap, PictureWidget Lamp)> _lamps = [];
    private RorevUverContext _jelly = null!;
    private ProgressBar _bar = null!;
    private bool _isShown;

    public static Element Layout(RorevUverContext jelly, Func<float> width, Action showPrizes)
    {
        var bar = Bar("green", 0, 0, BarHeight).Wide(() => width() - 2 * BesideBar);
        var rows = new Element("Thirds", static box => box.FixedHeight = 104).Wide(width).Over(.5f, 1, bar, 0, -18);
        for (var tier = RorevUverTier.Tier1; tier <= RorevUverTier.Tier3; tier++)
        {
            var across = RorevUverContext.GetThresholdPerc(tier) / 100f;
            // Makes up for the bar being inset by 15 on both sides: the shift is 15 at the left
            // end, 0 in the middle and -15 at the right end. The last tier moves another 14
            // inwards.
            var right = BesideBar * (1 - 2 * across) - (tier == RorevUverTier.Tier3 ? 14 : 0);
            rows = rows.Over(across, 1, Icon("jelly-lamp", 32).Named($"Lamp{(int)tier}"), right, -18)
                .Over(across, 1, Icon($"jelly-heap-{(int)tier}", 54 + 8 * (int)tier).AsButton().Named($"Heap{(int)tier}").OnClick(showPrizes), right, -66);
        }

        return rows.Add<JellyThirds>(thirds =>
        {
            (thirds._jelly, thirds._bar) = (jelly, thirds.Object.GetBelow<ProgressBar>(true)!);
            // The names have to match those given in the loop above, or the lookup finds nothing.
            for (var tier = RorevUverTier.Tier1; tier <= RorevUverTier.Tier3; tier++)
                thirds._lamps.Add((tier, thirds.Object.Find($"Heap{(int)tier}")!, thirds.Object.Find($"Lamp{(int)tier}")!.Get<PictureWidget>()!));
        });
    }

    public void Show(long score)
    {
        // The cast keeps the fraction that a division of whole numbers would drop. A score beyond
        // the jelly's points leaves the bar full, and a jelly without points leaves it empty.
        _bar.Value = _jelly.GummyHP > 0 ? Math.Min(1, score / (float)_jelly.GummyHP) : 0;
        foreach (var (tier, heap, lamp) in _lamps)
        {
            var isLit = _jelly.GetTierFromScore(score) >= tier;
            // The lamp's picture is the memory of its last state, so this must come before the
            // picture is set.
            if (isLit && _isShown && lamp.PictureName != "jelly-lamp-lit") Celebrate(heap, lamp.Object); // at first it still comes in, with its sheet
            lamp.PictureName = isLit ? "jelly-lamp-lit" : "jelly-lamp";
            heap.GetBelow<PictureWidget>(true)!.Color = Color.White.Fade(isLit ? 1 : .6f);
        }

        _isShown = true;
    }

    private static void Celebrate(SceneObject heap, SceneObject lamp)
    {
        heap.Punch(.3f, .7f);
        RewardSparks.Burst(lamp, Sparks);
        RewardSparks.Burst(heap, Sparks);
    }
}
