using System.Collections;

namespace CoreRack;

/// <summary>
/// Small words on the way to the end: one of several goals is met, or few moves are left. They wait until the board rests and the large words have gone.
/// </summary>
[ShownOnBoard]
public sealed class WordsOnTheWay : RackPicture
{
    private const int FewMoves = 5;
    private const float LongestWait = 3;

    private readonly HashSet<RackTarget> _met = [];
    private bool _wereFewLeft;

    protected override void OnCreated() => rack.Signs.Rested += OnRested;

    private void OnRested()
    {
        var isGoalMet = false;
        foreach (var target in rack.Targets ?? []) isGoalMet |= target is { IsWinCondition: true, Goal: > 0, Remaining: 0 } && _met.Add(target);
        var areFewLeft = rack.WinLose.GetMovesRemaining() is > 0 and <= FewMoves && rack.WinLose.GetMaxMoves() > FewMoves;
        var isWarning = areFewLeft && !_wereFewLeft;
        _wereFewLeft = areFewLeft;
        if ((isGoalMet || isWarning) && !rack.IsBonusRack && !rack.WinLose.IsOver && !rack.WinLose.IsWinPending()) StartRoutine(Say(isGoalMet));
    }

    private IEnumerator Say(bool isGood)
    {
        while (rack.Locks.isSpecificTypeLocked(GameBusyLockManager.LockType.EndOfTurn)) yield return null; // the turn is praised as the last thing in it
        for (var time = 0f; time < LongestWait && ImpactTextManager.Instance.OrNull()?.CurrentImpactTextObject.Exists() == true; time += Time.deltaTime)
            yield return null;
        if (rack.WinLose.IsOver || JXFlyOffTextManager.Instance.OrNull() is not { } texts) yield break;
        if (isGood) texts.SpawnGoodMediumText(BoardTexts.FindMiddle(rack));
        else texts.SpawnEvilMediumText(BoardTexts.FindMiddle(rack));
    }
}
