/*
 * Ties a level to the jelly event: removed fruit and finished tasks become damage, which is added
 * to the attempt's total and shown through JellyCatapults. OnFirstRun looks up the rack's colours,
 * the event and the attempt, and subscribes the handlers only when it has all three. During a move
 * the handlers fill _currentMoveDamage and the large catapult's progress.
 * WaitForEndOfTurnAndAttackCr then empties the first, takes one threshold from the second, saves
 * and counts the score up. FireSuperCannonOnDbPurchase goes its own way and leaves that progress
 * as it is.
 */
using System.Collections;

/// <summary>
/// The catapults beside the board. Fruit in their colours loads them while the player moves, and after the move they throw. Other deeds on the board load the
/// large one, which throws when it is full, in this level or in a later one.
/// </summary>
public sealed class RorevUverGameHudController : Component
{
    private const float BetweenThrows = .4f;
    private const float LargeThrowTime = 1;
    private const float CountTime = .5f;
    private const float Height = 840;

    /// <summary>What lies in each, in the order in which they were first loaded.</summary>
    private readonly OrderedDictionary<char, int> _currentMoveDamage = [];

    /// <summary>
    /// Keyed by the name of a task type. Of two goals with the same name the first one read counts,
    /// as TryAdd skips the second.
    /// </summary>
    private readonly Dictionary<string, int> _superCannonPoints = [];
    private JellyCatapults _view = null!;
    private RorevUverContext? _jelly;
    /// <summary>
    /// Stays null when the rack has no catapults or no event is running; both ways to throw then do
    /// nothing.
    /// </summary>
    private RorevUver_ActiveState? _attempt;
    private string _colours = "";

    /// <summary>The jelly looks over the upper edge of the catapults: all of the side is theirs.</summary>
    public static Element Layout() =>
        new Element("Catapults", static box => (box.FixedWidth, box.FixedHeight) = (JellyCatapults.Width, Height)).Add<RorevUverGameHudController>();

    /// <summary>Each catapult that was loaded throws, one after another, and then the large one.</summary>
    public IEnumerator WaitForEndOfTurnAndAttackCr()
    {
        if (_attempt == null) yield break;
        var before = _attempt.CurrentAttemptTotalScore;
        // The copy lets entries change inside the loop and during its waits without breaking the
        // enumeration. Entries go to 0 instead of being removed, which keeps the order of first
        // loading from move to move.
        foreach (var (colour, damage) in _currentMoveDamage.ToArray())
        {
            if (damage < 1) continue;
            _currentMoveDamage[colour] = 0;
            _attempt.IncrementTotalAttackScore(damage);
            _view.Throw(colour, damage);
            yield return new WaitForSeconds(BetweenThrows);
        }

        // At most one large throw a turn, and the surplus stays: with a threshold of 100, a
        // progress of 250 leaves 150, enough to throw again after the next move. A threshold of 0
        // switches the large one off.
        if (Threshold > 0 && _jelly!.SuperCannonProgress >= Threshold)
        {
            _jelly.SuperCannonProgress -= Threshold;
            var damage = SuperCannonDamage * _jelly.ScoreMultiplier;
            _attempt.CurrentAttemptSuperCannonFiredTimes++;
            _attempt.CurrentAttemptSuperCannonDamage += damage;
            _attempt.IncrementTotalAttackScore(damage);
            _view.ThrowLarge(damage);
            yield return new WaitForSeconds(LargeThrowTime);
            ShowLoad();
        }

        if (_attempt.CurrentAttemptTotalScore == before) yield break;
        JXGameManager.SaveUserBlobImmediate(); // nothing saves by itself while a board is played
        _view.Count(before, _attempt.CurrentAttemptTotalScore, CountTime);
        yield return new WaitForSeconds(CountTime);
    }

    /// <summary>Bought with more moves: it throws at once, whatever it is loaded with.</summary>
    public void FireSuperCannonOnDbPurchase()
    {
        if (_attempt != null) StartRoutine(ThrowBought());
    }

    protected override void OnFirstRun()
    {
        if (GameSession.Rack.OrNull()?.RackDef.GetFeature<RackFeatureRorevUverCannon>()?.GetRorevUverCannons() is not { Length: JellyCatapults.Places } colours)
            return;
        _colours = colours;
        _jelly = RorevUverEventManager.ActiveContext;
        _view = JellyCatapults.Build(Object, colours, _jelly);
        // The view is built by now, so the catapults are seen even without an event. No handler is
        // subscribed in that case, which is why the handlers can take _jelly and _attempt as set.
        if (_jelly == null || EventManager.GetEventManagerStatic<RorevUverEventManager>()?.GetState() is not RorevUver_ActiveState attempt) return;
        _attempt = attempt;
        attempt.ResetTotalAttackScore();
        foreach (var colour in colours) attempt.CurrentAttemptCannonDamage[colour] = 0;
        _jelly.GameHudController = this;
        foreach (var goal in (JXProtoDatabase.GetDataByType<ProtoRorevUverSuperCannonGoalData>(true) ?? []).Values)
            _superCannonPoints.TryAdd(goal.fruit ?? "", goal.points);
        RackNotifications.Shown.ProcessRackPieceBucket += OnPiecesRemoved;
        GenericTaskManager.EventSpawnToaster += OnSpawnToasterEvent;
        GameNotifications.OnRorevUverDBSucceeded += ShowMultiplier;
        ShowLoad();
        ShowMultiplier();
    }

    protected override void OnDestroyed()
    {
        RackNotifications.Shown.ProcessRackPieceBucket -= OnPiecesRemoved;
        GenericTaskManager.EventSpawnToaster -= OnSpawnToasterEvent;
        GameNotifications.OnRorevUverDBSucceeded -= ShowMultiplier;
        // Another controller may have registered itself since; only its own entry is taken back.
        if (_jelly?.GameHudController == this) _jelly.GameHudController = null;
    }

    private static int NormalCannonDamage => JXProtoDatabase.GetSetting("gummy_rush_cannon_damage");
    private static int SuperCannonDamage => JXProtoDatabase.GetSetting("gummy_rush_super_cannon_damage");
    private static int Threshold => JXProtoDatabase.GetSetting("gummy_rush_super_cannon_threshold");

    private void ShowLoad() => _view.ShowLoad(Threshold > 0 ? Math.Min(1, _jelly!.SuperCannonProgress / (float)Threshold) : 0);

    private void ShowMultiplier() => _view.ShowMultiplier(_jelly!.ScoreMultiplier);

    private void OnPiecesRemoved(List<RackPiece> pieces)
    {
        foreach (var piece in pieces)
        {
            // Frosted pieces, pieces that are neither plain fruit nor colouring ones, and colours
            // without a catapult load nothing. The letter is counted from 'a': a FoodIndex of 1
            // gives 'b', 17 gives 'r'.
            if (piece._frostCount > 0
                || !(piece.isPieceFruitOnly || piece.isPieceColorize)
                || (char)('a' + piece.FoodIndex) is var colour && !_colours.Contains(colour))
                continue;
            // The multiplier goes in while loading, so a later change of it leaves what is already
            // loaded as it is.
            var damage = NormalCannonDamage * _jelly!.ScoreMultiplier;
            _currentMoveDamage[colour] = _currentMoveDamage.GetValueOrDefault(colour) + damage;
            _attempt!.CurrentAttemptCannonDamage[colour] = _attempt.CurrentAttemptCannonDamage.GetValueOrDefault(colour) + damage;
            _view.Load(colour);
        }
    }

    private void OnSpawnToasterEvent(GenericTaskManager.TaskTypes task, int value, Vector3 place)
    {
        if (!_superCannonPoints.TryGetValue(task.ToString(), out var points)) return;
        _jelly!.SuperCannonProgress += value * points;
        _attempt!.CurrentAttemptSuperCannonProgress += value * points;
        JXGameManager.RequestSaveUserBlob();
        ShowLoad();
    }

    private IEnumerator ThrowBought()
    {
        GameBusyLockManager.Lock(GameBusyLockManager.LockType.RorevUverCannonsFiring);
        // Only the level's boost multiplies a bought throw, not ScoreMultiplier as at the end of a
        // turn.
        var (before, damage) = (_attempt!.CurrentAttemptTotalScore, SuperCannonDamage * (_jelly!.IsLevelBoosted ? RorevUverContext.BoostedPlayMultiplier : 1));
        // The score is added and saved before the first wait, so the bought throw counts even if
        // the level is left while it is shown.
        _attempt.IncrementTotalAttackScore(damage);
        JXGameManager.SaveUserBlobImmediate();
        _view.ThrowLarge(damage);
        yield return Wait.Seconds(LargeThrowTime);
        _view.Count(before, _attempt.CurrentAttemptTotalScore, CountTime);
        GameBusyLockManager.Unlock(GameBusyLockManager.LockType.RorevUverCannonsFiring);
    }
}
