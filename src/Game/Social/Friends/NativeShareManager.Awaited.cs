public class NativeShareManager : Component
{
    public static NativeShareManager? Instance => null;
    public bool CheckEligibility() => false;
    public void PushNativeShareState(string classValue) { }
}
