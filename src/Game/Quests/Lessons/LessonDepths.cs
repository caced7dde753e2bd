/// <summary>What lies above what while Marzel explains something: above all dialogs, and below the doors between the screens.</summary>
internal static class LessonDepths
{
    public const int Dark = 5000;
    public const int Words = 5010;
    public const int Paw = 5020;
    public const int Skip = 5030;
}
