public static class TuningManager
{
    public static int TargetedAssistanceApplied => 0;
}
