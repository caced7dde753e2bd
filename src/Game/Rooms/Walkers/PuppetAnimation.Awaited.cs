public class PuppetAnimation : Component
{
    public static void SetValue(string id, float value) { }
}
