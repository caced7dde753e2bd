using System.Collections;
using System.Reflection;
using Stage;
using Stage.Tests;
using Xunit;

namespace CoreRack.Tests;

/// <summary>Another try takes over the level's rules, goals, features and cells: nothing of the game before may be left in them.</summary>
public class ReplayedLevelTests : StageTest
{
    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "Rack", "Samples");

    /// <summary>Memory that is filled anew before anybody reads it, and what cells work out when somebody asks.</summary>
    private static readonly HashSet<string> Buffers =
        ["routines", "_analyzeTwoByTwoLists", "_left", "_cellRemovedList", "_ancestorCount", "_adjacentNeighbors", "_all8Neighbors"];

    [Fact]
    public void ALevelThatWasPlayedBeginsLikeANewOne()
    {
        TestData.FillFromContent();
        var managers = new SceneObject("Managers");
        var scripts = managers.Add<GameTuningManager>();
        JXGlobals.Register(managers);
        var player = new LevelPlayer(new MovesB());
        foreach (var path in Directory.GetFiles(Folder))
        {
            var name = Path.GetFileNameWithoutExtension(path);
            scripts.SetLevel(name, File.ReadAllText(path));
            var level = new ProtoArcadeLevel { name = name, scriptName = name };
            player.Play(level, 1);
            var (played, fresh) = (Begin(level), Begin(level));
            Assert.NotSame(fresh.Definition, played.Definition);
            Assert.True(
                fresh.Values.SequenceEqual(played.Values),
                $"{name}: {string.Join(", ", played.Values.Except(fresh.Values).Take(5))} but {string.Join(", ", fresh.Values.Except(played.Values).Take(5))}");
        }

        (RackDef Definition, List<string> Values) Begin(ProtoArcadeLevel level)
        {
            player.Begin(level, 2);
            var definition = GameSession.Rack!.RackDef;
            var values = ListValues((definition, GameSession.Rack._cellArray));
            player.End();
            return (definition, values);
        }
    }

    /// <summary>
    /// All that an object holds, each value with the way to it. The board, its pieces and what stands on the stage are named, but not looked into.
    /// </summary>
    private static List<string> ListValues(object root)
    {
        var values = new List<string>();
        var known = new HashSet<object>(ReferenceEqualityComparer.Instance);
        var open = new Queue<(string Place, object Value)>([("", root)]);
        while (open.TryDequeue(out var next))
        {
            if (next.Value is IEnumerable items)
            {
                var count = 0;
                foreach (var item in items) Add($"{next.Place}[{count++}]", item);
                continue;
            }

            for (var type = next.Value.GetType(); type != null; type = type.BaseType)
                foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                    if (!IsBuffer(next.Value, field)) Add($"{next.Place}.{field.Name}", field.GetValue(next.Value));
        }

        return values;

        // Falls keep nothing from one collapse to the next but memory; what the level says of them stands in properties.
        static bool IsBuffer(object owner, FieldInfo field) => Buffers.Contains(field.Name) || owner is RackCascadeManager && field.Name[0] == '_';

        void Add(string place, object? value)
        {
            var isLooked = value is not (null or string or Type or Delegate or SceneNode or RackPiece or RackAI or RackHost or RackNotifications
                or RackScript or ProtoArcadeLevel or SeekerRackCellSorter)
                && value.GetType() is { IsPrimitive: false, IsEnum: false } type && (type.IsValueType || known.Add(value));
            if (isLooked) open.Enqueue((place, value!));
            values.Add($"{place} = {(value is ValueType and not IEnumerable ? value : value is string ? value : value?.GetType().Name)}");
        }
    }
}
