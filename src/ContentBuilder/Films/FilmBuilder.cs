using ContentBuilder.Packs;
using Stage;

namespace ContentBuilder.Films;

/// <summary>Hands each film on to the game once all that it shows is there: in the game it would be played without.</summary>
public static class FilmBuilder
{
    public const string Extension = ".film";

    /// <exception cref="ContentException">Names every problem with its file and line.</exception>
    public static void Build(string sourceFolder, string targetFolder)
    {
        var content = Path.GetDirectoryName(Path.GetFullPath(sourceFolder))!;
        HashSet<string> pictures =
        [
            .. File.ReadLines(Path.Combine(content, "pictures", "pictures.txt")).Select(static line => line.Split(' ')[0]),
            .. LaterContent.PicturesIn(Path.Combine(content, "packs")),
        ];
        Sounds.Open(Path.Combine(content, "sounds"));
        var problems = new List<ContentException>();
        foreach (var path in Directory.GetFiles(sourceFolder, "*" + Extension).Order(StringComparer.Ordinal))
        {
            var film = Film.Read(File.ReadAllText(path));
            foreach (var (line, problem) in film.Problems.Concat(FindMissing(film, pictures))) problems.Add(new($"{path}({line})", problem));
            File.Copy(path, Path.Combine(targetFolder, Path.GetFileName(path)));
        }

        if (problems.Count > 0) throw new ContentException(problems);
    }

    private static IEnumerable<(int Line, string Problem)> FindMissing(Film film, HashSet<string> pictures)
    {
        if (film.Sound != "" && !Sounds.Has(film.Sound)) yield return (1, $"there is no sound \"{film.Sound}\"");
        foreach (var thing in film.All)
        {
            string[] shown =
            [
                .. thing.Kind == FilmKind.Picture ? [thing.Name] : Array.Empty<string>(),
                .. thing.Deeds.Where(static deed => deed.Verb == "shows").Select(static deed => deed.Word)
            ];
            foreach (var name in shown)
                if (!pictures.Contains(name)) yield return (thing.Line, $"there is no picture \"{name}\"");
            if (thing.Kind == FilmKind.Figure && !pictures.Any(name => name.StartsWith(thing.Name + "-body-", StringComparison.Ordinal)))
                yield return (thing.Line, $"there is no figure \"{thing.Name}\"");
            if (thing.Kind == FilmKind.Template && Templates.Find(FilmPlayer.Folder + thing.Name) == null)
                yield return (thing.Line, $"there is no template \"{FilmPlayer.Folder}{thing.Name}\"");
            foreach (var (_, _, move) in thing.Deeds.Where(static deed => deed.Verb == "does"))
                if (!FigureMoves.All.Concat(FigureMoves.OfThings).Any(known => known.Name == move)) yield return (thing.Line, $"no figure can {move}");
        }
    }
}
