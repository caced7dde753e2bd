namespace CoreRack;

/// <summary>How fast pieces fall and how soft they are: the same for all.</summary>
public sealed partial class EffectGravityFall
{
    private const float LongestStretch = 0.1f;
    private const float SquashOfImpact = 0.015f;
    private const float ClosestChase = 0.01f;

    /// <summary>Of a fall without settings: with 0 nothing would ever land.</summary>
    private const float FallbackGravity = -30;
    private const float FallbackVelocityLimit = -14;

    private static bool _read_db_vars;
    private static float _gravity;
    private static float _gravityHeroMode;
    private static float _current_gravity;
    private static float _velocity_limit;
    private static float _velocity_limitHeroMode;
    private static float _current_velocity_limit;
    private static float _bounceDampening;
    private static float _dropDurationScaler;
    private static int _squishEnabled;

    /// <summary>Above 0 the piece is drawn tall and thin, below 0 flat and wide.</summary>
    private float _skinnySlideTarget;
    private float _skinnySlideChase;

    private static void ReadSettings()
    {
        if (_read_db_vars) return;
        _read_db_vars = true;
        _gravity = Downwards(-(int)JXProtoDatabase.GetSetting("Orchel_FruitDrop_Gravity"), FallbackGravity);
        _gravityHeroMode = Downwards(-(int)JXProtoDatabase.GetSetting("Orchel_FruitDrop_Gravity_HeroMode"), _gravity);
        _velocity_limit = Downwards(JXProtoDatabase.GetSetting("Orchel_FruitDrop_MaxVelocity"), FallbackVelocityLimit);
        _velocity_limitHeroMode = Downwards(JXProtoDatabase.GetSetting("Orchel_FruitDrop_MaxVelocity_HeroMode"), _velocity_limit);
        _bounceDampening = JXProtoDatabase.GetSetting("Orchel_FruitDrop_BounceDampening");
        _dropDurationScaler = JXProtoDatabase.GetSetting("Orchel_FruitDrop_DurationScaler");
        _squishEnabled = JXProtoDatabase.GetSetting("Orchel_FruitDrop_SquishEnabled");
    }

    private static float Downwards(float speed, float otherwise) => speed < 0 ? speed : otherwise;

    /// <summary>After a win pieces may fall faster; those that are falling already join in.</summary>
    private void ChooseSpeeds()
    {
        ReadSettings();
        var isHurried = rack.OrNull() is { HeroModeActive: true };
        (_current_gravity, _current_velocity_limit) = isHurried ? (_gravityHeroMode, _velocity_limitHeroMode) : (_gravity, _velocity_limit);
    }

    private void SetLocalScale(Fruit fruit, float step)
    {
        if (step <= 0 || _skinnySlideChase == _skinnySlideTarget) return;
        if (MathF.Abs(_skinnySlideChase - _skinnySlideTarget) > ClosestChase)
        {
            var share = step switch { > 28 => 0.64f, > 19 => 0.54f, _ => 0.4f };
            _skinnySlideChase += share * (_skinnySlideTarget - _skinnySlideChase);
        }
        else
        {
            _skinnySlideChase = _skinnySlideTarget;
        }

        fruit.Object.LocalScale = new Vector3(1 - _skinnySlideChase, 1 + _skinnySlideChase, 1);
    }
}
