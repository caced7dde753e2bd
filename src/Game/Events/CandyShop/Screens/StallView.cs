/// <summary>The stall on the quay, and who stands in it.</summary>
public static class StallView
{
    private const int FullJar = 80;
    private const int Jars = 5;

    /// <param name="jar">From 1, nearly empty, to 5.</param>
    public static Element Layout(float width, float height, string move, int jar) => EventView.Cut(
        EventView.Layout("quay", width, height, .62f, quay =>
        {
            // Every part is placed from this one point, so changing it moves the stall as a whole.
            const float x = 740, y = 670;
            EventView.Part(quay, "stall-back", x, y - 40);
            EventView.Figure(quay, "strawick", x - 50, y + 20, 350, move);
            EventView.Part(quay, "stall-awning", x, y - 388, 1, 3);
            EventView.Part(quay, "stall-counter", x, y + 20, 1, 4);
            EventView.Part(quay, $"sweet-jar-{jar}", x + 176, y - 96, .86f, 5);
            EventView.Part(quay, "stall-bell", x - 196, y - 136, 1, 5);
        }, 1));

    /// <summary>
    /// Whole-number division gives one step for each 20 sweets: 0 to 19 is jar 1, 20 is jar 2, 79
    /// is jar 4 and 80 is jar 5. The clamp holds larger and negative amounts within the five
    /// pictures.
    /// </summary>
    public static int FillOf(int candy) => Math.Clamp(1 + candy * (Jars - 1) / FullJar, 1, Jars);

    public static string JarFor(int candy) => $"sweet-jar-{FillOf(candy)}";
}
