/*
 * Keeps one floating "+n" text for each target and adds later gains to the number already shown.
 * IncrementTargetCount finds the running action or queues one, and DoAction then moves and fades
 * the texts frame by frame. A counter whose time has run out stays in the dictionary until all
 * have run out, so a new gain can revive it. Clear destroys the texts at the end or when the
 * action is destroyed.
 */
using System.Collections;
using System.Globalization;

namespace CoreRack;

/// <summary>Counts beside the goals what they have just received. One action shows them all, as long as there are any.</summary>
public sealed class RackActionShowTargetCounters : RackAction
{
    private const float kMovementUnitsPerSecond = 0.035f;
    private const string TextTemplate = "UIPrefabs/FlyOffText";
    private const float DisplayDelay = 0.25f;
    private const float FirstDuration = 1;
    private const float LongestDuration = 1.25f;

    /// <summary>A counter fades out over the last quarter of a second.</summary>
    private const float FadeSpeed = 4;

    /// <summary>Counters of one moment stand a little apart.</summary>
    private const float Spread = 0.04f;

    /// <summary>
    /// The starting position is kept apart from the offset, so each frame is placed from a fixed
    /// point and no rounding builds up.
    /// </summary>
    private sealed class TargetData(SceneObject text, int value)
    {
        public readonly SceneObject Text = text;
        public readonly Label? _label = text.GetBelow<Label>();
        public readonly Vector3 _textPosition = text.Position;
        public int _value = value;
        public float _duration = FirstDuration;
        public float _yOffset;
    }

    private readonly Dictionary<RackTarget, TargetData> _targetDict = [];

    public void IncrementTargetCount(RackTarget target, int value)
    {
        if (!rack.Exists()) return;
        // The gain goes to the action already active, which need not be this instance. A new one
        // is queued without a parent.
        var action = rack.ActionManager.GetActiveActionsOfType<RackActionShowTargetCounters>().FirstOrDefault() ?? rack.ActionManager.QueueAction<RackActionShowTargetCounters>(null);
        action?.ImpactTextAddTarget(target, value);
    }

    protected override IEnumerator DoAction()
    {
        // Durations don't run during this wait, as only UpdateText counts them down. Gains
        // arriving meanwhile join the same action.
        yield return new WaitForSeconds(DisplayDelay);
        while (_targetDict.Count > 0)
        {
            if (!UpdateText()) break;
            yield return null;
        }

        Clear();
        OnActionComplete();
    }

    public override void Destroy()
    {
        Clear();
        base.Destroy();
    }

    private void ImpactTextAddTarget(RackTarget target, int value)
    {
        if (_targetDict.TryGetValue(target, out var shown))
        {
            shown._value += value;
            // What is left is never below zero between frames, so the result is the full 1.25
            // seconds: with 0.4 left, 1.65 is capped to 1.25. Repeated gains therefore don't pile
            // up time.
            shown._duration = Math.Min(shown._duration + LongestDuration, LongestDuration);
        }
        else
        {
            // The count before adding serves as the index: the first counter gets 0 and stands
            // exactly at its target.
            shown = new TargetData(CreateImpactText(target, _targetDict.Count), value);
            _targetDict.Add(target, shown);
        }

        if (!shown._label.Exists()) return;
        shown._label.Text = "+" + shown._value.ToString(CultureInfo.InvariantCulture);
        // Undoes a fade that had already begun.
        shown._label.Alpha = 1;
    }

    private static SceneObject CreateImpactText(RackTarget target, int index)
    {
        var text = Templates.Copy(TextTemplate);
        JXUIManager.Instance.OrNull()?.SetDialogScalerAsParent(text);
        text.LocalScale = Vector3.One;
        // Each further counter stands right and down of its target's place: index 2 is shifted by
        // 0.08 and -0.08.
        text.Position = CameraHelper.AvatarSpaceToUISpace(TargetScoreManager.GetFlytoTargetWorldPosition(target)) + new Vector3(index * Spread, -index * Spread, 0);
        return text;
    }

    /// <summary>False when the time of all has run out.</summary>
    private bool UpdateText()
    {
        var isAnyLeft = false;
        foreach (var shown in _targetDict.Values)
        {
            shown._duration -= Time.deltaTime;
            if (shown._duration <= 0)
            {
                // Both are set to zero so that a revived counter starts again from its first
                // position.
                shown._duration = shown._yOffset = 0;
                continue;
            }

            isAnyLeft = true;
            shown._yOffset += Time.deltaTime * kMovementUnitsPerSecond;
            if (shown.Text.Exists()) shown.Text.Position = shown._textPosition + new Vector3(0, shown._yOffset, 0);
            // Full strength until 0.25 seconds remain: 0.5 gives 2, capped to 1, while 0.1 gives
            // 0.4.
            if (shown._label.Exists()) shown._label.Alpha = Math.Min(shown._duration * FadeSpeed, 1);
        }

        return isAnyLeft;
    }

    private void Clear()
    {
        // A text may already be gone, so each is checked first. Emptying the dictionary makes a
        // second call, from Destroy after a normal end, do nothing.
        foreach (var shown in _targetDict.Values)
            if (shown.Text.Exists()) shown.Text.Destroy();
        _targetDict.Clear();
    }
}
