using System.Globalization;

namespace CoreRack;

public sealed partial class RackTargetManager
{
    private const string ColorizeName = "colorize";

    private List<TargetField> FindFields(RackScript script, int panel)
    {
        var fields = script.Env.GetFields(script.PanelKey(TARGET, panel)).Select(static name => new TargetField(name, false)).ToList();
        if (!_rackDef.IsPanelLevel) return fields;
        var shared = script.Env.GetFields(TARGET);
        fields.AddRange(_panelAgnosticTargets.Where(shared.Contains).Select(static name => new TargetField(name, true)));
        return fields;
    }

    private RackDefTarget ReadTarget(RackScript script, Env env, string keyId, string name, int panel, ProtoArcadeLevel? level)
    {
        var position = RackScript.GetEnvVector2(env, "position", RackTarget.DefaultPosition);
        var target = new RackDefTarget
        {
            _name = name,
            _keyId = keyId,
            PanelIndex = panel,
            _typeIndex = ReadColor(env, "color"),
            _goal = env.GetInt("goal"),
            _coord = position,
            _coord2 = RackScript.GetEnvVector2(env, "position2", position),
            _size = RackScript.GetEnvVector2(env, "size", Vector2.One),
            _pieceCoords = [.. env.GetList("piece").Select(static value => RackScript.GetVector2(value, RackTarget.DefaultPosition))],
            _avatar = env.Get("avatar"),
            _collectMethod = EnumUtil.ParseEnum(env.Get("type"), RackTarget.CollectType.None),
            _className = env.Get("className"),
            _spriteName = env.Get("sprite"),
            _min = env.GetInt("min"),
            _max = env.GetInt("max"),
            _dropColumnFilter = script.GetColumnFilter(env, "dropColumnFilter", '.'),
            _addPercentage = env.GetInt("percent"),
            _increasedPercentageStepAmount = env.GetInt("percentIncreaseEachMove"),
            _level = env.GetInt("level", 3),
            _isWinCondition = env.GetBool("isWinCondition", true),
            _refillAmount = env.GetInt("refillAmount"),
            _flyToUI = env.Get("flyToUI"),
            _rotateOnFlyTo = env.GetBool("rotateOnFlyTo", true),
            _isLumaraTarget = env.GetBool("lumaraTarget"),
            _isSugarTarget = env.GetBool("sugarTarget"),
            _isColorizeTarget = name.Contains(ColorizeName, StringComparison.Ordinal),
            _balloonDropFoodID = ReadColor(env, "dropFoodID"),
            _balloonDropNotif = env.Get("notif"),
            _balloonDropMin = env.GetInt("balloonDropMin"),
            _balloonDropMax = env.GetInt("balloonDropMax"),
            _balloonLevelMin = env.GetInt("balloonLevelMin"),
            _balloonLevelMax = env.GetInt("balloonLevelMax"),
            _balloonLimitRespawn = env.GetBool("limitRespawn"),
            _balloonDropGood = env.GetInt("balloonDropGood"),
            _balloonDropBad = env.GetInt("balloonDropBad"),
            _balloonUseArchFlight = env.GetBool("useArchFlyTo"),
            _balloonStartPortrait = RackScript.GetEnvVector2(env, "balloonStartPortrait", Vector2.Zero),
            _balloonStartLandscape = RackScript.GetEnvVector2(env, "balloonStartLandscape", Vector2.Zero),
            _revealId = env.Get("revealId"),
            _firstPlayGoal = env.GetInt("firstPlayGoal"),
            _mirrorFlyToPosition = env.GetBool("mirrorFlyTo"),
            _moveIntervals = env.GetInt("moveIntervals"),
            _currentMoveInterval = env.GetInt("initialMoveInterval"),
            Column = env.GetIntList("column", ',')?.ToList(),
            Row = env.GetIntList("row", ',')?.ToList(),
            SpawnIndex = ReadColor(env, "spawnColor"),
        };
        if (target._isColorizeTarget && target._spriteName.Length == 0) target._spriteName = name;
        if (target._isSugarTarget) _rackDef.GetFeature<RackFeatureSugar>()?.AddTarget(target, env);
        if (level != null && target._firstPlayGoal > 0 && IsFirstPlay(level)) target._goal = target._firstPlayGoal;
        return target;
    }

    private static bool IsFirstPlay(ProtoArcadeLevel level)
    {
        if (!int.TryParse(level.name, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number))
            throw new LevelScriptException("firstPlayGoal", $"for level {level.name}", "a level whose name is its number");
        return RackHost.Game.GetMaxLevelPassed() is not { } passed || passed < number;
    }

    private static int ReadColor(Env env, string key) => env.Get(key) is [var code, ..] ? RackColorSet.ConvertFruitCodeToIndex(code) : -1;
}
