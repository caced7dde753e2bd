using System.Collections;
using Orvane.Core.OstelUtil;

namespace CoreRack;

/// <summary>
/// What a board asks of the game around it, and tells it. By itself it is this: nobody teaches, helps, counts or saves. The
/// game has one of its own, which is found by its type.
/// </summary>
public class RackHost
{
    private static RackHost? _game;

    /// <summary>The game's own; where there is no game, nobody.</summary>
    public static RackHost Game => _game ??= TypeScanner.FindInheritedTypes(OstelAssemblies.GetScriptAssemblies(), typeof(RackHost))
        .FirstOrDefault() is { } type ? (RackHost)Activator.CreateInstance(type)! : new RackHost();

    // Who stands around the board; none when there is nobody.

    public virtual ILevelHud? Hud => null;
    public virtual ILessons? Lessons => null;
    public virtual ILegends? Legends => null;
    public virtual IDailyLevel? Daily => null;
    public virtual ILevelStage? Stage => null;

    /// <summary>A lesson leads the player by the hand.</summary>
    public virtual bool IsFTUEActive => false;

    /// <summary>Somebody explains something: whoever listens loses no time.</summary>
    public virtual bool StopsClocks => IsFTUEActive;

    /// <summary>The player looks at the levels of the map, or prepares one there.</summary>
    public virtual bool InMapState => false;

    public virtual bool PendingQuest(string level) => false;

    /// <summary>Moves are tried out and taken back: no trial ends the game.</summary>
    public virtual bool IsTryingAMove => false;

    /// <summary>Levels are tried one after the other, each with the colours that it is given.</summary>
    public virtual bool IsTestingLevels => false;

    /// <summary>The log of inputs also tells what has dropped.</summary>
    public virtual bool IsVerboseLogging => false;

    // What the player has reached

    public virtual int GetLevelPlayedCount(string? level) => 0;

    /// <summary>Null when nobody remembers.</summary>
    public virtual float? GetLevelStars(string? level) => null;

    public virtual int? GetMaxLevelPassed() => null;

    public virtual string? GetLevelRulesScript(ProtoLevelCascadeRules rules) => null;

    public virtual int GetLevelNumberInRegion(ProtoArcadeLevel level) => level.levelNum;

    public virtual bool TargetedAssistanceApplied => false;

    /// <summary>Who fails again and again gets help.</summary>
    public virtual bool IsSympathyAssistanceEnabled => false;

    public virtual void UpdateLevelPlayCount(string level) { }

    public virtual void SaveProgress(string? level, int score, float stars) { }

    public virtual void AddAchievement(string counter, int amount, string reason) { }

    /// <summary>What counts is the last time, not the sum.</summary>
    public virtual void SetAchievement(string counter, int amount, string reason) { }

    // What is counted

    public virtual void TrackCount(
        string counter, string? kingdom, string? phylum, string? classValue, string? family, string? genus, string? milestone, int val)
    { }

    public virtual void TrackCount(string counter, string? kingdom, string? phylum, string? classValue, string? family, string? genus, int val) { }

    public virtual void Flush() { }

    public virtual void OnLevelStarted() { }

    public virtual void CountCascadeItem() { }

    public virtual void TrackActionManagerLockup(int activeActions) { }

    public virtual void ResetActionLockupDuration() { }

    /// <summary>For whoever wants to see how a developer's machine plays.</summary>
    public virtual void SaveMove(string command, IEnumerable<Vector2> cells) { }

    // Where things beside the board are, in its cells: pieces fly there, or come from there

    /// <summary>Where pieces for a goal fly; the last place, if somebody stands there to whom they go by several.</summary>
    public virtual Vector2 PlaceOfGoal(Rack board, RackTarget? goal, bool isLast = false) => default;

    /// <summary>A counter of the display.</summary>
    public virtual Vector2 PlaceOfCounter(Rack board, SceneObject counter) => default;

    /// <summary>The tool that the player has chosen.</summary>
    public virtual Vector2 PlaceOfTool(Rack board) => default;

    /// <summary>Something that stands on the stage as the board does.</summary>
    public virtual Vector2 PlaceOnStage(Rack board, Vector3 place) => default;

    // Tools and the display

    public virtual event Action? PowerupHide { add { } remove { } }

    /// <summary>The player has chosen a colour for a piece.</summary>
    public virtual event Action<string>? OnFruitSelected { add { } remove { } }

    public virtual void RaisePowerupHide() { }

    public virtual void RaisePowerupBar() { }

    public virtual void RaiseOnColorChangerGemSelected() { }

    public virtual void ShowColors(SceneObject tooltip, List<string> colors) { }

    public virtual void TogglePauseButtonEnabled(bool forceEnable, bool ignoreNullMessage = false) { }

    public virtual void HandleInteractivePowerUpClick() { }

    public virtual void CancelUsePowerup() { }

    public virtual void levelLoadPowerupStat(string powerup) { }

    /// <summary>They are on their way into a level: what was bought is used up.</summary>
    public virtual void UseLevelLoadPowerups(List<ProtoPowerup> powerups, bool isUsed, string reason) { }

    public virtual string GetPowerupStatsId(string powerup) => "";

    /// <summary>The player has a tool that clears cells of the board.</summary>
    public virtual bool HasTool(params ReadOnlySpan<RackEnums.InputMode> modes) => false;

    /// <summary>Developers get every tool in every level.</summary>
    public virtual bool AllTools => false;

    /// <summary>No level lays a palette down: whoever has one brings it along.</summary>
    public virtual bool HasPalette => false;

    public virtual void PlayMoves(SceneObject parent, List<string> moves) { }

    /// <summary>The picture from which the board is built, if it isn't the usual one.</summary>
    public virtual string BoardDress => "";

    /// <summary>The scenery that comes with it; null where it has none.</summary>
    public virtual string? Scenery => null;

    // Sounds

    public virtual bool IsMusicEnabled => false;

    public virtual void StopPlayingGameMusic() { }

    public virtual void OnShuffleImpactText() { }

    // Events, friends and machines that play along

    public virtual IEnumerator? CheckBonusState() => null;

    /// <summary>What happens beside the board at the end of a turn.</summary>
    public virtual IEnumerator? WaitForEndOfTurnAndAttack() => null;

    /// <summary>An event's own boost; false when nobody knows it.</summary>
    public virtual void UseEventPowerup(string powerup) { }

    public virtual int MiniEventMultiplier => 0;

    public virtual bool IsPumpkinBomb => false;

    public virtual int GetFriendNumber(string friend) => 0;

    /// <summary>The friend whose present this is gets his thanks.</summary>
    public virtual void SetupNeighborBoost(RackPiece piece) { }

    public virtual int MachineLevel => 0;

    public virtual void BeginPowerupBatch() { }

    public virtual void RaiseTriggerPowerupAnimation(string trigger) { }

    public virtual void OnMachinePowerupBrought() { }

    public virtual void CountGadgets(int queued, int running) { }

    public virtual void ReturnGadget(string powerup) { }

    public virtual bool IsDBSuperBlastEnabled => false;

    /// <summary>The offer that has brought the player on, and how often it was shown.</summary>
    public virtual (string Type, int Shown) LastOffer => ("", 0);
}
