using System.Collections;

/// <summary>
/// What opens without having been asked for. One sheet comes between two levels, when the player is at home and nobody else wants anything from him; whatever
/// else there is waits for the next time, and the button that leads to it shows a badge meanwhile. First comes what has ended, then what belongs to this day,
/// then what is new, and last what begins and goes on for days.
/// </summary>
public static class ByItself
{
    private const string CameFlag = "by_itself_came_at";
    private const string InvitedFlag = "by_itself_invited_at";
    private const int GapsPerInvitation = 3;
    private const int MostEnds = 2;
    private const int MostEndsBeforeAnother = 4;
    private const int ChancesAtArrival = 3;

    private const float HandAtRest = 1;
    private const float Notice = .25f;

    private static Routine? _coming;
    private static int _lastAt = -1;
    private static (int At, int Count) _ends = (-1, 0);
    private static (int At, int Count) _unused = (-1, 0);

    /// <summary>The player is on his way to something, or has just pressed it: nothing may come between.</summary>
    public static bool IsHandBusy => StageClock.UnscaledNow - Input.LastPointedAt < HandAtRest;

    /// <summary>One has come since the last level.</summary>
    public static bool HasCome => _lastAt == LevelsPlayed;

    /// <summary>False when home has been quiet for a while since he came, and nobody had anything to say.</summary>
    public static bool IsArriving => _unused.At != LevelsPlayed || _unused.Count < ChancesAtArrival;

    /// <summary>How important something must be to come now; null when nothing may.</summary>
    public static DialogQueuePriority? Least =>
        !IsArriving ? null : !HasCome ? DialogQueuePriority.CUSTOM : EndsTold < MostEnds ? DialogQueuePriority.EXPIRING_QUEST : null;

    /// <summary>
    /// To something that begins: in every third gap at most, in none in which something else has come, and not while Marzel says that the stars are
    /// enough for the next thing.
    /// </summary>
    public static bool MayInvite =>
        InventoryHelper.GetFlag(CameFlag) != Gap && InventoryHelper.GetFlag(InvitedFlag) is var last && (last == 0 || Gap - last >= GapsPerInvitation)
            && SocketManager.Instance.OrNull()?.GetNewlyAffordableSocket(false, false) == null;

    private static int EndsTold => _ends.At == LevelsPlayed ? _ends.Count : 0;

    private static int LevelsPlayed => GameProgressManager.Instance.OrNull()?.TotalLevelsPlayed ?? 0;

    /// <summary>From 1, since 0 stands for a flag that was never set.</summary>
    private static int Gap => LevelsPlayed + 1;

    /// <summary>Opens it when its turn has come: the most important first. An id comes once in a run of the game, however often it is offered.</summary>
    /// <param name="isStillWanted">The player may have found it by himself meanwhile.</param>
    public static void Offer(
        string id, Action open, Func<bool>? isStillWanted = null, DialogQueuePriority priority = DialogQueuePriority.NEW_QUEST, int rank = 0)
    {
        if (!IsWaiting(id))
            DialogQueue.Instance.OrNull()?.Add(id, DialogQueue.DialogType.CUSTOM, priority, rank, isStillWanted == null ? null : new(isStillWanted), open);
    }

    /// <summary>Something of today: tomorrow there is another one.</summary>
    public static void OfferToday(string id, Action open, Func<bool> isStillWanted) => Offer(id, open, isStillWanted, DialogQueuePriority.COMPLETE_QUEST);

    /// <summary>Something has ended, and the player hears how, and gets what he has won. Two of these may come at once, whatever else has come.</summary>
    /// <param name="hasPrize">What brings nothing comes behind the others.</param>
    public static void OfferEnd(string id, Action open, Func<bool> isStillWanted, bool hasPrize = true) => Offer(id, () =>
    {
        CountEnd();
        open();
    }, isStillWanted, DialogQueuePriority.EXPIRING_QUEST, hasPrize ? 0 : -1);

    /// <summary>The player hasn't heard yet how something has ended.</summary>
    public static bool IsEndWaiting => DialogQueue.Instance.OrNull()?.IsWaiting(DialogQueuePriority.EXPIRING_QUEST) == true;

    /// <summary>
    /// For who wants to go on: what has ended is told at once, whoever else speaks. False when there is nothing to tell now, or enough was told.
    /// </summary>
    public static bool TellEnd()
    {
        if (EndsTold >= MostEndsBeforeAnother
            || DialogQueue.Instance.OrNull()?.PumpQueue(DialogQueue.DialogType.CUSTOM, DialogQueuePriority.EXPIRING_QUEST) != true)
            return false;
        Take();
        return true;
    }

    /// <summary>Something begins that goes on for days, and has its button at home already.</summary>
    public static void Invite(string id, Action open, Func<bool> isStillWanted) => Offer(id, () =>
    {
        InventoryHelper.SetFlag(InvitedFlag, Gap);
        open();
    }, () => MayInvite && isStillWanted(), DialogQueuePriority.CUSTOM);

    /// <summary>Its button shows a badge.</summary>
    public static bool IsWaiting(string id) => DialogQueue.Instance.OrNull()?.IsWaiting(id) == true;

    /// <summary>
    /// For who waits in no queue: whether a sheet may come now, and nobody waits to hear how something has ended. If he opens his, he says so by
    /// <see cref="Take"/>.
    /// </summary>
    public static bool IsFree(bool strictlyOnline = false) =>
        IsArriving && !HasCome && !IsEndWaiting && GlobalHelper.CanShowDialog(strictlyOnline: strictlyOnline);

    /// <summary>A sheet comes now, or something that waits for nobody, like the end of a room. Nothing follows it but what has ended.</summary>
    public static void Take()
    {
        _lastAt = LevelsPlayed;
        InventoryHelper.SetFlag(CameFlag, Gap);
    }

    /// <summary>An end that waits for nobody.</summary>
    public static void TakeEnd()
    {
        CountEnd();
        Take();
    }

    /// <summary>
    /// It grows dark a moment before something comes. Who presses until then hasn't seen it coming, and goes first: whoever waits for this looks once more
    /// whether he may come.
    /// </summary>
    public static IEnumerator Announce()
    {
        JXUIManager.Instance.OrNull()?.GrowDark();
        for (var left = Notice; left > 0 && !IsHandBusy; left -= StageClock.Delta) yield return null;
        JXUIManager.Instance.OrNull()?.GrowLight(); // it stays dark for who comes now
    }

    /// <summary>
    /// For who looks now and then whether he may come, and waits in no queue. It is announced: whoever presses in that moment goes before it, and it comes
    /// another time.
    /// </summary>
    /// <param name="mayCome">Asked before and after.</param>
    public static void Come(Func<bool> mayCome, Action open)
    {
        if (_coming is { IsDone: false } || JXUIManager.Instance.OrNull() is not { } screens || IsHandBusy || !mayCome()) return;
        _coming = screens.StartRoutine(ComeAnnounced());

        IEnumerator ComeAnnounced()
        {
            yield return Announce();
            if (!IsHandBusy && mayCome()) open();
        }
    }

    /// <summary>The player comes home.</summary>
    public static void BeginArrival() => _unused = (-1, 0);

    /// <summary>It was a good moment, and nobody wanted it.</summary>
    public static void LeaveUnused() => _unused = (LevelsPlayed, _unused.At == LevelsPlayed ? _unused.Count + 1 : 1);

    private static void CountEnd() => _ends = (LevelsPlayed, EndsTold + 1);
}
