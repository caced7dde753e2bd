/// <summary>The kitchen of the inn: Prunella at her stove, and the table with the courses of the week.</summary>
internal static class Kitchen
{
    /// <summary>
    /// The backdrop that all four scenes below share, so a change here moves the positions written
    /// in each of them onto another picture.
    /// </summary>
    private const string Place = "inn-kitchen";
    /// <summary>
    /// The highest stage of a pot picture. PotOf counts from 1 up to it.
    /// </summary>
    private const int MostInPot = 5;
    /// <summary>
    /// Eaten dishes and pots are both placed at this y, so a course keeps its place when its state
    /// changes.
    /// </summary>
    private const float TableEdge = 622;

    /// <summary>All three courses: eaten, on the fire, still to come.</summary>
    public static Element Cooking(float width, float height, EOCRecipeProgressManager recipe) => EventView.Cut(
        EventView.Layout(Place, width, height, .5f, kitchen =>
        {
            EventView.Figure(kitchen, "prunella", 250, 706, 330, "point");
            Table(kitchen, 845, 658, 930, 124);
            // A tier below CurrentTier is eaten, the one equal to it is on the fire, and a later
            // one waits under a lid. Once CurrentTier has reached Tiers.Length, all are drawn
            // eaten and the level counts aren't read.
            for (var tier = 0; tier < EOCRecipeProgressManager.Tiers.Length; tier++)
            {
                // The courses stand 280 apart: tier 0 at 520, tier 1 at 800, tier 2 at 1080.
                var (dish, x) = (EOCRecipeProgressManager.Tiers[tier].Dish, 520 + tier * 280);
                if (tier < recipe.CurrentTier) EventView.Part(kitchen, $"dish-{dish}-eaten", x, TableEdge, 1.12f, 3);
                else
                    EventView.Part(
                        kitchen, PotOf(dish, tier == recipe.CurrentTier ? recipe.CurrentLevelInTier / (float)recipe.TotalLevelsForCurrentTier : 0),
                        x, TableEdge, 1.12f, 3);
                if (tier > recipe.CurrentTier) EventView.Part(kitchen, "pot-lid", x, 518, 1.06f, 4);
                else if (tier == recipe.CurrentTier) EventView.Figure(kitchen, "pot-steam", x - 30, 510, 90, "burn", 2);
            }
        }, .82f));

    /// <summary>It stands on the sill, and Prunella sleeps.</summary>
    public static Element Cooling(float width, float height, string dish) => EventView.Cut(
        EventView.Layout(Place, width, height, .78f, kitchen =>
        {
            EventView.Part(kitchen, "dish-" + dish, 980, 440, 1.05f, 3);
            EventView.Figure(kitchen, "pot-steam", 975, 372, 80, "burn");
            EventView.Figure(kitchen, "prunella", 800, 706, 330, "sleep", 4);
        }, .6f));

    /// <summary>She tastes, and there is more than enough.</summary>
    public static Element Tasting(float width, float height) => EventView.Cut(
        EventView.Layout(Place, width, height, .14f, static kitchen =>
    {
        EventView.Figure(kitchen, "prunella", 300, 706, 330, "cheer");
        // Stage 5 is written out here and in TastingClose and doesn't follow MostInPot.
        EventView.Part(kitchen, "pot-compote-5", 520, 690, .9f, 3);
    }, 1));

    /// <summary>The same for a wide view: she stands close, with her pot.</summary>
    public static Element TastingClose(float width, float height) => EventView.Cut(
        EventView.Layout(Place, width, height, .5f, static kitchen =>
    {
        EventView.Figure(kitchen, "prunella", 500, 850, 640, "cheer");
        EventView.Part(kitchen, "pot-compote-5", 850, 740, 1.7f, 3);
    }, 1));

    /// <summary>
    /// Spreads 0 to 1 over stages 1 to 5: .5 gives 1 + 2 = 3. Halves round to the even number, so 1
    /// of 8 levels (.5) still shows stage 1, while 3 of 8 (1.5) shows stage 3.
    /// </summary>
    private static string PotOf(string dish, float done) => $"pot-{dish}-{1 + (int)MathF.Round(done * (MostInPot - 1))}";

    private static void Table(SceneObject kitchen, float x, float y, float width, float height) => kitchen.AddChild("Table", table =>
    {
        table.LocalPosition = EventView.At(x, y);
        table.Add<PictureWidget>(top => (top.PictureName, top.Width, top.Height, top.Depth) = ("kitchen-table", width, height, 2));
    });
}
