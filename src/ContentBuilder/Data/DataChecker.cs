/*
 * Tests one marked value at a time and reports at its line when what it names can't be found or
 * breaks its mark's rule. Check chooses the test by the mark's type. Records come from the
 * dictionary handed in, while pictures, texts, sounds, scripts and films are looked up below the
 * content folder. Quests, conversations and videos have methods of their own, and CheckTasks calls
 * Check again for what a quest's steps name. Text keys and the opened sounds are kept between
 * calls.
 */
using ContentBuilder.Packs;
using ContentBuilder.Texts;
using Stage;

namespace ContentBuilder.Data;

/// <summary>Looks whether what a record names is there: another record, a picture, a text, a sound.</summary>
internal sealed class DataChecker(string contentFolder, IReadOnlyDictionary<string, ProtoData> records)
{
    /// <summary>
    /// The text keys by package, filled by Texts at the first question about a package.
    /// </summary>
    private readonly Dictionary<string, HashSet<string>> _texts = [];
    /// <summary>
    /// Sounds.Open has to run before Sounds.Has is asked, and this keeps it to one run per checker.
    /// </summary>
    private bool _hasOpenedSounds;

    /// <summary>
    /// The first word of each line counts as the name, so "coin 64 64" gives "coin". The set is
    /// filled when the checker is made.
    /// </summary>
    public HashSet<string> Pictures { get; } =
        [
            .. Lines(Path.Combine(contentFolder, "pictures/pictures.txt")).Select(line => line.Split(' ')[0]),
            .. LaterContent.PicturesIn(Path.Combine(contentFolder, "packs")),
        ];

    /// <summary>
    /// Most cases carry their fault as a condition, so a sound value matches none and leaves the
    /// switch without a report. The casts rely on each mark standing on a field of the fitting
    /// type.
    /// </summary>
    public void Check(object value, DataValidatorAttribute mark, Outline line)
    {
        // An empty text names nothing and passes whatever its mark is.
        if (value is "") return;
        switch (mark)
        {
            case ProtoIdReferenceValidator kind:
                // Either type may be null and is dropped here. With none left, any record of that
                // id will do; with two, the record may be of either.
                var kinds = new[] { kind.DataType, kind.AltDataType }.OfType<Type>().ToArray();
                if (!records.TryGetValue((string)value, out var found) || kinds.Length > 0 && !kinds.Any(type => type.IsInstanceOfType(found)))
                    line.Report($"there is no {string.Join(" or ", kinds.Select(DataFile.NameOf).DefaultIfEmpty("record"))} \"{value}\"");
                break;
            case IconReferenceValidator icon when !Pictures.Contains(icon.Prefix + value):
                line.Report($"there is no picture \"{icon.Prefix}{value}\"");
                break;
            case StringReferenceValidator text when !Texts(text.Package).Contains((string)value):
                line.Report($"there is no text \"{value}\" in {text.Package}");
                break;
            case SoundListValidator when !HasSound((string)value):
                line.Report($"there is no sound file \"{value}\"");
                break;
            // This must stand before the case without a condition, so that CheckScript only gets
            // scripts that exist.
            case LevelScriptValidator when !File.Exists(Path.Combine(contentFolder, "levels", value + ".txt")):
                line.Report($"there is no level script \"{value}\"");
                break;
            case LevelScriptValidator:
                CheckScript((string)value, line);
                break;
            // Both bounds belong to the range: from 1 to 5, 1 and 5 pass, 0 and 6 are reported.
            case IntRangeValidator range when (int)value < range.Min || (int)value > range.Max:
                line.Report($"{value} is not between {range.Min} and {range.Max}");
                break;
            case ProtoValidate rule when !rule.Eval(value):
                // The report names the rule by its class name without the first 13 letters, so
                // such a class has to keep the prefix "ProtoValidate".
                line.Report($"{value} can't stand here: {rule.GetType().Name["ProtoValidate".Length..]} is due");
                break;
            // The value may be a whole path or a name within the mark's folder; the whole path is
            // tried first.
            case DialogPathValidator path when (Templates.Find((string)value) ?? Templates.Find(path.Folder + value)) == null:
                line.Report($"there is no template \"{value}\"");
                break;
            case ProtoActionValidator when !JXActionSequence.IsActionType((string)value):
                line.Report($"there is no scripted action \"{value}\"");
                break;
            case ProtoSettingValidator when value is ProtoSetting { stringValue: { Length: > 0 } path } setting
                && ProtoSettingValidator.TYPE_DIALOG_PATH_IDS.Contains(setting.id)
                && Templates.Find(path) == null:
                line.Report($"there is no template \"{path}\"");
                break;
            case ProtoQuestValidator:
                CheckTasks((ProtoQuest)value, line);
                break;
            case ProtoConversationValidator:
                CheckTalk((ProtoConversation)value, line);
                break;
            case ProtoVideoValidator:
                CheckFilm((ProtoVideo)value, line);
                break;
        }
    }

    /// <summary>The board's own reader knows no tools and no music.</summary>
    private void CheckScript(string name, Outline line)
    {
        // What follows "#" is cut off before the split, so "music = Theme # loud" gives "music"
        // and "Theme". A line that doesn't split into exactly two parts matches neither pattern
        // and is passed over.
        foreach (var entry in Lines(Path.Combine(contentFolder, "levels", name + ".txt"))
            .Select(static text => text.Split('#')[0].Split('=', StringSplitOptions.TrimEntries)))
            if (entry is ["inLevelPowerup", not GamePowerupManager.LockedSlot and var tool] && records.GetValueOrDefault(tool) is not ProtoPowerup
                || entry is ["music", var music] && records.GetValueOrDefault(music) is not ProtoSound)
                line.Report($"{name} has {entry[0]} = {entry[1]}, which no record defines");
    }

    private void CheckTasks(ProtoQuest quest, Outline line)
    {
        foreach (var task in quest.tasks)
            if (task.quest != quest.id) line.Report($"the task \"{task.id}\" must say quest = {quest.id}");
        // Grouping by id gives one report per id, even if it stands there three times. Tasks
        // without an id are counted together as "".
        foreach (var id in quest.tasks.CountBy(task => task.id ?? "").Where(count => count.Value > 1)) line.Report($"the task \"{id.Key}\" stands here twice");
        if (quest is { isFTUE: true, autoComplete: true, tasks: [] })
            line.Report("it would be over before its steps are: a task is due that waits for their end");
        // The steps are gathered from every public property of type JXProtoAction[], so a new list
        // of that type in ProtoQuest is checked without a change here. A list that is null counts
        // as empty.
        foreach (var step in typeof(ProtoQuest).GetProperties()
            .Where(static list => list.PropertyType == typeof(JXProtoAction[]))
            .SelectMany(list => (JXProtoAction[]?)list.GetValue(quest) ?? []))
            if (JXActionSequence.GetMark(step.actionType) is { } mark)
            {
                // Only the first parameter that isn't empty is checked against the mark of the
                // action: of "", "q1" and "x" that is "q1".
                if (Array.Find(step.parameters, static word => !string.IsNullOrEmpty(word)) is { } word) Check(word, mark, line);
                else line.Report($"{step.actionType} wants something behind it");
            }
    }

    /// <summary>
    /// Enter and ShowVideo carry their id in actionParam, Talk its text key in param1. A missing
    /// one is looked up as "" and reported if nothing has that name; other action types pass.
    /// </summary>
    private void CheckTalk(ProtoConversation talk, Outline line)
    {
        foreach (var action in talk.actions ?? [])
            if (action.actionType == ConversationActionType.Enter && records.GetValueOrDefault(action.actionParam ?? "") is not ProtoConversationCharacter)
                line.Report($"there is no ConversationCharacter \"{action.actionParam}\"");
            else if (action.actionType == ConversationActionType.ShowVideo && records.GetValueOrDefault(action.actionParam ?? "") is not ProtoVideo)
                line.Report($"there is no Video \"{action.actionParam}\"");
            else if (action.actionType == ConversationActionType.Talk && !Texts("Dialogs").Contains(action.param1 ?? ""))
                line.Report($"there is no text \"{action.param1}\" in Dialogs");
    }

    private void CheckFilm(ProtoVideo video, Outline line)
    {
        // Without a path this is the folder itself, for which File.Exists is false, so it is
        // reported as a missing film.
        var path = Path.Combine(contentFolder, "films", video.path ?? "");
        if (!File.Exists(path))
        {
            line.Report($"there is no film \"{video.path}\"");
            return;
        }

        var (end, last) = (Film.Read(File.ReadAllText(path)).Seconds, 0f);
        foreach (var words in video.subtitles ?? [])
        {
            if (!Texts(words.locPackage ?? "").Contains(words.locKey ?? "")) line.Report($"there is no text \"{words.locKey}\" in {words.locPackage}");
            // A start is compared with the start before it, not with the end: 0 to 3 and then 2 to
            // 5 pass in a film of 5 seconds.
            if (words.startTime < last || words.endTime <= words.startTime || words.endTime > end)
                line.Report($"\"{words.locKey}\" has to begin after the one before it, and to end within the film's {end} seconds");
            last = words.startTime;
        }
    }

    /// <summary>The game itself knows what its names of sounds mean.</summary>
    private bool HasSound(string name)
    {
        if (!_hasOpenedSounds) Sounds.Open(Path.Combine(contentFolder, "sounds"));
        _hasOpenedSounds = true;
        // The packs are searched only for a name that the game's own sounds don't have.
        return Sounds.Has(name) || LaterContent.SoundsIn(Path.Combine(contentFolder, "packs")).Contains(name);
    }

    private HashSet<string> Texts(string package)
    {
        if (!_texts.TryGetValue(package, out var keys))
        {
            var english = Path.Combine(contentFolder, "texts/en_US");
            var files = Directory.Exists(english) ? TextBuilder.FilesIn(english).Where(file => file.Bundle == package) : [];
            // The key is what stands before the first "=", without blanks at its end: "hello = Hi
            // = there" gives "hello". A package without files is stored as an empty set, so it
            // isn't searched for again.
            _texts.Add(package, keys = [.. files.SelectMany(file => Lines(file.Path)).Select(line => line.Split('=')[0].TrimEnd())]);
        }
        return keys;
    }

    /// <summary>
    /// A file that doesn't exist counts as empty. The test for "" has to come first, because
    /// line[0] would throw on an empty line.
    /// </summary>
    private static IEnumerable<string> Lines(string path) =>
        File.Exists(path) ? File.ReadLines(path).Where(line => line != "" && line[0] != '#') : [];
}
