using System.Collections;

namespace CoreRack;

/// <summary>Points float up where they were earned.</summary>
public sealed class RackActionShowScore : RackAction
{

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
        rack.Signs.RaisePointsShown(_score, _position, _foodIndex);
        OnActionComplete();
    }
}
