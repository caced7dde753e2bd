using System.Collections;

namespace CoreRack;

/// <summary>
/// Shows beside a goal's collector how many pieces have just been collected for it. The count grows while more arrive, then
/// drifts away.
/// </summary>
[ShownOnBoard]
public sealed class TargetScoreManager : RackPicture
{
    /// <summary>One text on the screen.</summary>
    public sealed class ScoreObject
    {
        public required RackTarget _target;
        public required SceneObject _object;
        public required string _id;
        public Label? _label;
        public int _value;
        public float _holdTime = kHoldTime;

        /// <summary>0 while it holds still.</summary>
        public float _floatTime;
    }

    private const string kTemplate = "UITemplateFolder/FlyOffText";
    private const float kMovementUnitsPerSecond = 0.14f;
    private const float kHoldTime = 4;
    private const float kFloatTime = 0.6f;
    private const float kFadeTime = 0.4f;
    private const float kScoreYOffset = 0.075f;

    private static readonly string[] AvatarsThatIgnoreImpactText = ["TellmarHand", "grass", "lumara_meter_head", "legendtarget"];

    private readonly List<ScoreObject> _scoreObjects = [];

    protected override void OnCreated()
    {
        rack.Signs.GoalCounted += IncrementTargetCount;
        rack.Signs.CountingEnded += FloatScores;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        foreach (var score in _scoreObjects) score._object.Destroy();
        _scoreObjects.Clear();
    }

    public void IncrementTargetCount(RackTarget target, int amount, Vector3 positionOverride)
    {
        if (AvatarsThatIgnoreImpactText.Contains(target.AvatarName) || !rack.Exists() || rack.HeroModeActive) return;
        if (target.FlyToUI.Length > 0 && CoreRackSettings.ShowCollectionImpactText(target)) ImpactTextAddTarget(target, amount, positionOverride);
    }

    public void ImpactTextAddTarget(RackTarget target, int amount, Vector3 positionOverride)
    {
        var id = target.GetID();
        if (_scoreObjects.Find(score => score._id == id) is { } shown)
        {
            shown._value += amount;
            shown._holdTime = kHoldTime;
            ShowCount(shown);
            return;
        }

        var place = positionOverride != Vector3.Zero ? positionOverride
            : Host.Hud?.GetTargetCollectorPosition(target) ?? Vector3.Zero;
        if (place == Vector3.Zero) return;
        var text = Templates.Copy(kTemplate);
        JXUIManager.Instance.OrNull()?.SetDialogScalerAsParent(text);
        text.LocalScale = Vector3.One;
        text.Position = new Vector3(place.X, place.Y - kScoreYOffset, 0);
        var added = new ScoreObject { _target = target, _object = text, _id = id, _label = text.GetBelow<Label>(), _value = amount };
        ShowCount(added);
        _scoreObjects.Add(added);
        if (_scoreObjects.Count == 1) StartRoutine(MoveTexts());
    }

    /// <summary>The turn is over: the texts let go.</summary>
    public void FloatScores()
    {
        foreach (var score in _scoreObjects)
        {
            if (score._floatTime <= 0) score._floatTime = kFloatTime;
        }
    }

    private static void ShowCount(ScoreObject score)
    {
        if (!score._label.Exists()) return;
        score._label.Text = QLoc.T2("Game", "GameHUD_TargetCount", "count", score._value);
        score._label.Alpha = 1;
    }

    private IEnumerator MoveTexts()
    {
        while (_scoreObjects.Count > 0)
        {
            yield return null;
            for (var i = _scoreObjects.Count - 1; i >= 0; i--)
            {
                if (!Step(_scoreObjects[i], rack.WinLose.IsOver)) continue;
                _scoreObjects[i]._object.Destroy();
                _scoreObjects.RemoveAt(i);
            }
        }
    }

    /// <summary>True when the text is gone.</summary>
    private static bool Step(ScoreObject score, bool isLevelOver)
    {
        if (score._floatTime <= 0)
        {
            score._holdTime -= Time.deltaTime;
            if (isLevelOver) score._floatTime = kFadeTime;
            else if (score._holdTime <= 0) score._floatTime = kFloatTime;
            return false;
        }

        var way = kMovementUnitsPerSecond * Time.deltaTime;
        score._object.LocalPosition += new Vector3(-way, 0, 0);
        score._floatTime -= Time.deltaTime;
        if (score._floatTime < kFadeTime && score._label.Exists()) score._label.Alpha = Math.Max(0, score._floatTime / kFadeTime);
        return score._floatTime <= 0;
    }
}
