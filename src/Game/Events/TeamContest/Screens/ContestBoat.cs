/// <summary>A boat with its crew, on its band of water.</summary>
public static class ContestBoat
{
    private const float Waterline = 10;

    public static string ColourOf(TeamEnum team) => team == TeamEnum.Blue ? "blue" : "red";

    /// <summary>A window on the course: what is in it ends at its edge, what lies over it doesn't.</summary>
    public static Element Course(float width, float height, Action<SceneObject> who, float part = .5f) => Ui.Stack(
        EventView.Layout("boat-course", width, height, part, who).CutOff(1));

    /// <summary>In the units of the course.</summary>
    public static SceneObject Put(SceneObject course, TeamEnum team, float x, float y, float height) => course.AddChild("Boat_" + ColourOf(team), boat =>
    {
        var depth = (int)(y / 100);
        boat.LocalPosition = EventView.At(x, y);
        boat.AddChild("Rowers")
            .Add<FigureWidget>(crew =>
                (crew.Figure, crew.Pivot, crew.Height, crew.Depth) = ("boat-" + ColourOf(team), Pivot.Bottom, height, depth * 2)).Puppet?.Play("row");
        boat.AddChild("Wave", wave =>
        {
            wave.LocalPosition = new(0, -height * .02f - Waterline, 0);
            wave.Add<PictureWidget>(water =>
                (water.PictureName, water.Width, water.Height, water.Depth) = (y > 450 ? "boat-wave-near" : "boat-wave", height * 2.6f,
                    height * .26f, depth * 2 + 1));
        });
    });
}
