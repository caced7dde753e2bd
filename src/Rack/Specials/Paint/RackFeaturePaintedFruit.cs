namespace CoreRack;

/// <summary>Paint that stands on the board when the level begins, and the scenes that play when paint goes off.</summary>
public sealed class RackFeaturePaintedFruit(RackDef rackDef) : RackFeature(rackDef)
{
    private const string TriggeredKey = "BigPaintMomentAnimTriggered";

    private readonly List<Vector2> paintedFruits = [];

    public LoadAndTriggerAnimContext OnSpawnMomentContext { get; } = new("VignettePrefabs/chr_pipkin_hollin_color_splash_cordial_spawn_gb", Vector3.Zero, 6, 2);
    public LoadAndTriggerAnimContext LongMomentContext { get; } = new("VignettePrefabs/chr_pipkin_hollin_color_splash_gb", new Vector3(-1.4f, 0, 0), 6, 3);
    public LoadAndTriggerAnimContext ShortMomentContext { get; } = new("VignettePrefabs/chr_pipkin_hollin_medallion_gb", new Vector3(-1.4f, 0, 0), 6, 3);

    /// <summary>Objects from which splashes start instead of from the paint.</summary>
    public List<SceneObject?> OnPaintColorSplashPosOverride { get; } = [];

    /// <summary>The player has seen the long scene once; the device remembers.</summary>
    public bool BigMomentAnimationTriggered
    {
        get => Preferences.GetInt(TriggeredKey, 0) == 1;
        set
        {
            Preferences.Set(TriggeredKey, value ? 1 : 0);
            PlayerPrefsUtils.Save();
        }
    }

    /// <summary>Each splash starts from the next of the objects; without one, from the default.</summary>
    public static Vector3 GetNextSplashStartPositionOverride(Rack rack, ref int index, ref int count, List<SceneObject?> objects, Vector3 defaultPosition)
    {
        if (count < 1) return defaultPosition;
        index %= count;
        var start = index < objects.Count ? objects[index] : null;
        index++;
        return start.Exists() && rack.Exists() ? new Vector3(rack.Host.PlaceOnStage(rack, start.Position), 0) : defaultPosition;
    }

    public void AddPaintedFruit(Vector2 coord) => paintedFruits.Add(coord);

    public override void LateSetupRack(Rack rack)
    {
        foreach (var coord in paintedFruits) ReplaceFruit(rack, coord, RackPiece.SpecialType.PaintFruit);
    }
}
