// What the components of effects ask of rooms and maps, which aren't built yet. Whoever builds one deletes it here.

public class PuppetAnimation : Component
{
    public static void SetValue(string id, float value) { }
}

public class SocketAccent : Component;

public class SmarterUIGrid : Grid;
