// Effects of pieces that aren't built yet: nothing moves on its way, everything arrives at once. Whoever
// builds one deletes it here.

namespace CoreRack;

public class EffectShake(Fruit fruit)
{
    public Fruit Fruit => fruit;
    public bool IsEnabled => false;
    public void FrameUpdate() { }
    public void Disable() { }
}

public class EffectScaleShake(Fruit fruit) : EffectShake(fruit);

public class EffectTornadoShake : RackBehaviour;

public class EffectGravityFall : RackBehaviour
{
    public static int ActiveCount { get; set; }

    public bool HasBounced => true;
    public bool BounceLockComplete => true;

    public void Init(List<Vector3> points, Fruit fruit)
    {
        fruit.Object.LocalPosition = new Vector3(points[^1].X, points[^1].Y, fruit.Object.LocalPosition.Z);
        Destroy();
    }
}

public class RackItem_FlyToTarget : RackBehaviour
{
    public sealed record Info(Fruit _fruit, RackTarget _target, Action<Info>? _onCompleteFlyAnimHandler2);

    public static void Create(Fruit fruit, RackTarget target, int index, int flyToCount, int matchOrientation, Action<Info> onCompleteFlyAnimHandler, Action<Info>? onCompleteFlyAnimHandler2)
    {
        fruit.IsInFlyingState = true;
        onCompleteFlyAnimHandler(new Info(fruit, target, onCompleteFlyAnimHandler2));
    }
}

public static class GameSounds
{
    public static void OnShuffleImpactText() { }
}

public class SeekerAnimate : Component;

public class SpriteRendererArray : Component
{
    public List<SpriteRenderer> SpriteRenderers = [];
}

public class SetChildSortingOrder : Component
{
    public int sortingOrder { get; set; }
}

public static class CameraHelper
{
    public static Vector3 AvatarSpaceToUISpace(Vector3 place) => place;
    public static Vector3 AvatarSpaceToRackSpace(Vector3 place) => place;
    public static Vector3 UISpaceToRackSpace(Vector3 place) => place;
}

public class JXFlyOffTextManager : Component
{
    public static JXFlyOffTextManager? Instance => null;
    public void SpawnGameScoreTextColored(string text, Vector3 position, Color color) { }
    public void SpawnGameScoreText(string text, Vector3 position) { }
    public void SpawnCenteredHeroText(string text, string sound) { }
    public void SpawnEvilMediumText(Vector3 position) { }
    public void SpawnGoodMediumText(Vector3 position) { }
    public void SpawnCrateText(string text, Vector3 position) { }
}
