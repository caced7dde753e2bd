using System.Diagnostics.CodeAnalysis;

/// <summary>
/// The few settings that are asked for again and again, beside the thousands of records. Who asks again does so with the very same text, so that it needn't be
/// read to find the setting.
/// </summary>
public sealed class AskedSettings
{
    private const int Places = 512;

    private readonly Dictionary<string, Answer> _answers = [];
    private readonly Answer?[] _latest = new Answer?[Places];

    public bool TryGet(string name, [NotNullWhen(true)] out Answer? answer)
    {
        ref var latest = ref _latest[PlaceOf(name)];
        answer = latest;
        if (answer != null && ReferenceEquals(answer.Name, name)) return true;
        if (!_answers.TryGetValue(name, out answer)) return false;
        if (ReferenceEquals(answer.Name, name)) latest = answer;
        return true;
    }

    public Answer Add(string name, ProtoSetting? setting) => _answers[name] = new Answer(name, setting);

    public void Clear()
    {
        _answers.Clear();
        Array.Clear(_latest);
    }

    private static int PlaceOf(string name) => name.Length == 0 ? 0 : (name.Length * 31 + name[^1] * 7 + name[name.Length / 2] * 3 + name[0]) % Places;

    /// <summary>There may be no such setting.</summary>
    public sealed record Answer(string Name, ProtoSetting? Setting);
}
