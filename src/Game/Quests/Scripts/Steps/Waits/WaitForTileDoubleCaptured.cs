public sealed class WaitForTileDoubleCaptured(JXProtoAction data) : WaitForMarkAction(data)
{
    protected override bool Take(FTUEManager lessons)
    {
        (var was, lessons.TileDoubleCaptured) = (lessons.TileDoubleCaptured, false);
        return was;
    }
}
