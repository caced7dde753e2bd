/// <summary>
/// One thing calls at a time: of all numbers on a HUD one is red, and the others wait on white paper until it has been heard. An event that calls comes before
/// all, then the badge that was built last.
/// </summary>
internal sealed class OneCall : Component
{
    private const string Red = "plate-red", White = "plate-white";

    private Badge[] _badges = [];
    private EventColumn? _events;

    protected override void OnFirstRun()
    {
        _events = Object.GetBelow<EventColumn>(true);
        _badges = [.. Object.AllBelow<PictureWidget>(true).Where(static plate => plate.Object.Name == "Badge" && plate.PictureName == Red)
            .Select(static plate => new Badge(plate, plate.Object.GetBelow<Label>(true)!)).Reverse()];
    }

    protected override void OnLateFrame()
    {
        var isHeard = _events.OrNull()?.IsCalling == true;
        foreach (var badge in _badges)
        {
            if (!badge.IsSeen) continue;
            badge.Call(!isHeard);
            isHeard = true;
        }
    }

    private sealed class Badge(PictureWidget plate, Label number)
    {
        private readonly TextStyle _called = number.Style, _waiting = number.Style.On("white");

        public bool IsSeen => plate.Exists() && plate.Object.IsActiveInScene && plate.FinalAlpha > 0;

        public void Call(bool isItsTurn) => (plate.PictureName, number.Style) = isItsTurn ? (Red, _called) : (White, _waiting);
    }
}
