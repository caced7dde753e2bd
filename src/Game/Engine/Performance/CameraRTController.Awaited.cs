/// <summary>Draws the game's view with fewer pixels than the screens before it. Until then it is always drawn with all.</summary>
public static class CameraRTController
{
    public static float ResolutionScale = 1;
    public static int minShortSide;
    public static int maxShortSide;
}
