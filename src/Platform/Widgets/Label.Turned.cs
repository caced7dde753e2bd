using System.Numerics;

namespace Stage;

/// <summary>Places in a text of which something runs from right to left.</summary>
public partial class Label
{
    private static (int Index, Vector2 Place)[] PlacesOf(TurnedLetter letter) =>
        [(letter.Index, new(letter.Before, letter.Area.Center.Y)), (letter.Index + 1, new(letter.Behind, letter.Area.Center.Y))];

    /// <summary>-1 if there is none.</summary>
    private int TurnedCharacterAt(Vector2 point, bool exactly)
    {
        var letters = TextLayout.Turn(_processed);
        if (exactly) return letters.Exists(letter => letter.Area.Contains(point)) ? letters.Find(letter => letter.Area.Contains(point)).Index : -1;
        return letters.SelectMany(PlacesOf).MinBy(place => (MathF.Abs(place.Place.Y - point.Y), MathF.Abs(place.Place.X - point.X))).Index;
    }

    private Vector3? TurnedPlaceOf(int character) => TextLayout.Turn(_processed).SelectMany(PlacesOf).Where(place => OriginalIndex(place.Index) == character)
        .Select(place => (Vector3?)Object.ToWorld(new(TextCorner() + place.Place, 0))).FirstOrDefault();

    private void PrintTurnedCaret(int start, int end, List<Vector3> caret, List<Vector3> marked)
    {
        var letters = TextLayout.Turn(_processed);
        if (letters.Count == 0) return;
        var place = letters.SelectMany(PlacesOf).OrderBy(place => Math.Abs(place.Index - end)).First().Place;
        var (half, first) = (letters[0].Area.Height / 2, Math.Min(start, end));
        Add(caret, place.X - 1, place.X + 1, place.Y, half);
        var chosen = letters.FindAll(letter => letter.Index >= first && letter.Index < Math.Max(start, end));
        if (chosen.Count > 0) Add(marked, chosen.Min(static letter => letter.Area.Left), chosen.Max(static letter => letter.Area.Right), place.Y, half);

        static void Add(List<Vector3> corners, float left, float right, float middle, float half) =>
            corners.AddRange([new(left, middle - half, 0), new(left, middle + half, 0), new(right, middle + half, 0), new(right, middle - half, 0)]);
    }
}
