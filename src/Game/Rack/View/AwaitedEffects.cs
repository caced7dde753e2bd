// Effects of pieces that aren't built yet: nothing moves on its way, everything arrives at once. Whoever
// builds one deletes it here.

namespace CoreRack;

public static class GameSounds
{
    public static void OnShuffleImpactText() { }
}

public class SeekerAnimate : Component;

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
