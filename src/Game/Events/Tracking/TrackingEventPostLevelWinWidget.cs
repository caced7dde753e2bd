using System.Collections;
using static Stage.Ui;

/// <summary>After a win that has loosened a knot: how many are loose now, on the way through all boxes.</summary>
[TemplateBook]
public sealed class TrackingEventPostLevelWinWidget : EventPostLevelWinWidget
{
    public const string Path = "UITemplateFolder/BoxesWinCard";

    private const float FillTime = .8f;

    private ProgressBar _bar = null!;

    public static void Register() => Templates.Add(Path, static root => Column(0).Add<TrackingEventPostLevelWinWidget>().Fill(root));

    public override void Initialize(IEventTypeContext context)
    {
        if (context is not TrackingContext { GainedInLevel: > 0 and var knots, CurrentEventInstance.UIData: { } look } boxes)
        {
            Close();
            return;
        }

        Build();
        Put(look.icon, Gain(knots, look.bar, boxes.ProgressAt(boxes.EventItemAmount - knots), bar => _bar = bar));
        if ((boxes.manager.OrNull() as IEventAtHome)?.Stock is { Words: var toGo }) About = () => toGo;
        PlayWithSheet(Fill(boxes.NormalizedProgress));
    }

    private IEnumerator Fill(float share)
    {
        yield return _bar.To(share, FillTime, static bar => bar.Value, static (bar, value) => bar.Value = value);
    }
}
