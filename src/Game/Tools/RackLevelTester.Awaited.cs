public static class RackLevelTester
{
    public static bool IsWorking => false;
}
