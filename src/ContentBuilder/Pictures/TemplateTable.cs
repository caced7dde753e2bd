namespace ContentBuilder.Pictures;

/// <summary>Reads which pictures the board's templates show, and writes the short forms out.</summary>
public static class TemplateTable
{
    private const string FileName = "templates.txt", Folder = "RackArt/", Colour = "{Colour}";

    private static readonly string[] _kinds = ["RackItem_", "Hazard_"];

    private static readonly string[] _colours = ["Blue", "Green", "Orange", "Red", "Violet", "Yellow"];

    /// <summary>A line for each template: its whole path, then its pictures.</summary>
    public static IEnumerable<string> Read(string folder, HashSet<string> pictures)
    {
        string path = Path.Combine(folder, FileName);
        var known = new HashSet<string>();
        foreach (var (number, line) in File.ReadLines(path).Index())
        {
            if (line.Length == 0 || line[0] == '#')
                continue;
            string where = $"{path}({number + 1})";
            if (line.Split(" = ") is not [var name, var shown])
                throw new ContentException(where, "expected TEMPLATE = PICTURE PICTURE ...");
            string[] colours = name.Contains(Colour) ? _colours : [Colour];
            foreach (string colour in colours)
            {
                string template = name.Replace(Colour, colour);
                string[] all = [.. shown.Replace(Colour, colour).Split(' ').SelectMany(Numbers).SelectMany(Colours)];
                if (!known.Add(template))
                    throw new ContentException(where, $"{template} is listed twice");
                if (all.FirstOrDefault(picture => !pictures.Contains(picture)) is { } missing)
                    throw new ContentException(where, $"there is no picture named {missing}");
                yield return $"template {Folder}{template} {string.Join(' ', all)}";
            }
        }
        foreach (string first in pictures.Where(picture => picture.EndsWith("_1") && _kinds.Any(picture.StartsWith)))
            if (first[..^2] is var template && !pictures.Contains(template) && !known.Contains(template))
                yield return $"template {Folder}{template} {string.Join(' ', Levels(template, pictures))}";
    }

    /// <summary>What was painted for each level of a thing.</summary>
    private static IEnumerable<string> Levels(string name, HashSet<string> pictures) =>
        Enumerable.Range(1, pictures.Count).Select(level => $"{name}_{level}").TakeWhile(pictures.Contains);

    private static IEnumerable<string> Colours(string name) =>
        name.Contains(Colour) ? _colours.Select(colour => name.Replace(Colour, colour)) : [name];

    /// <summary>Pot_{1-3} is Pot_1, Pot_2, Pot_3.</summary>
    private static IEnumerable<string> Numbers(string name)
    {
        int dash = name.IndexOf('-', name.IndexOf('{') + 1);
        if (dash < 2 || name[dash - 2] != '{' || name[dash + 2] != '}')
            return [name];
        int first = name[dash - 1] - '0', last = name[dash + 1] - '0';
        return Enumerable.Range(first, last - first + 1).Select(number => $"{name[..(dash - 2)]}{number}{name[(dash + 3)..]}");
    }
}
