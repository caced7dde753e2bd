using ContentBuilder;
using ContentBuilder.Films;
using Xunit;

namespace Tests;

public sealed class FilmBuilderTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("films").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void WhatAFilmShowsMustBeThere()
    {
        string Folder(string name) => Directory.CreateDirectory(Path.Combine(_folder, name)).FullName;
        Folder("sounds");
        File.WriteAllText(Path.Combine(Folder("pictures"), "pictures.txt"), "door  door.webp\nmarzel-body-body  marzel.webp\n");
        File.WriteAllText(Path.Combine(Folder("films"), "a.film"), """
            film 5 music/none
            picture door
              1 shows window
            figure marzel does walk
              1 does fly-away
            figure nobody
            template Thing/rug
            template Nothing
            """);
        var error = Assert.Throws<ContentException>(() => FilmBuilder.Build(Folder("films"), Folder("built")));
        string[] expected =
        [
            "(1): error CONTENT: there is no sound \"music/none\"",
            "(2): error CONTENT: there is no picture \"window\"",
            "(4): error CONTENT: no figure can fly-away",
            "(6): error CONTENT: there is no figure \"nobody\"",
            "(8): error CONTENT: there is no template \"Films/Nothing\""
        ];
        var lines = error.Message.Split('\n');
        Assert.Equal(expected.Length, lines.Length);
        foreach (var (wanted, line) in expected.Zip(lines)) Assert.EndsWith(wanted, line);
    }
}
