public static class FactoryRevealManager
{
    public static bool IsFactoryRevealLevel(string? levelName) => false;
}
