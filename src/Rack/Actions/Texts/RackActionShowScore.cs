using System.Collections;

namespace CoreRack;

/// <summary>Points float up where they were earned.</summary>
public sealed class RackActionShowScore : RackAction
{
    internal static readonly Color PlainColor = new(1, 0.65f, 0.49f);

    private RackSelection.SelectionType _selectionType;
    private Vector2 _position;
    private int _score;
    private float _delay;
    private int _foodIndex;

    public static RackActionShowScore? QueueAction(Rack rack, RackAction? parent, RackSelection.SelectionType selectionType, Vector2 position, int score, float displayDelay, int foodIndex) =>
        rack.OrNull() is { LegendModeActive: false }
            ? rack.ActionManager.QueueAction<RackActionShowScore>(parent, selectionType, position, score, displayDelay, foodIndex)
            : null;

    public override void InitParams(object?[] args)
    {
        _selectionType = (RackSelection.SelectionType)args[0]!;
        _position = (Vector2)args[1]!;
        _score = (int)args[2]!;
        _delay = (float)args[3]!;
        _foodIndex = (int)args[4]!;
        rack._score.TrackDisplayedPoints(_score);
    }

    protected override IEnumerator DoAction()
    {
        if (_selectionType != RackSelection.SelectionType.None) _delay = CoreRackSettings.GetSetting("Orchel_scoring_mud_score_delay_seconds");
        if (_delay > 0) yield return new WaitForSeconds(_delay);
        if (JXFlyOffTextManager.Instance.OrNull() is { } texts && rack.RackView.OrNull() is { } view)
            texts.SpawnGameScoreTextColored(_score.ToString(System.Globalization.CultureInfo.InvariantCulture), CameraHelper.AvatarSpaceToUISpace(view._root.ToWorld(new Vector3(_position, 0))), FindColor(view));
        OnActionComplete();
    }

    private Color FindColor(RackView view)
    {
        if (_foodIndex >= 0 && view.FruitMan.Exists()) return view.FruitMan.GetFruitColor(_foodIndex);
        return rack.GetPiece(_position)?.fruit.OrNull()?._color ?? PlainColor;
    }
}
