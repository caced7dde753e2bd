public static class ZuzuvevedezUrizivFeatureManager
{
    public static bool IsDurezerovizArudaruveLevel(int levelNumber) => false;
}
