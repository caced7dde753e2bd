using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

/// <summary>
/// The few settings that are asked for again and again, beside the thousands of records. Who asks again does so with the very same text, so that it needn't be
/// read to find the setting.
/// </summary>
public sealed class AskedSettings
{
    private const int Places = 2048;

    private readonly Dictionary<string, Answer> _answers = [];
    private readonly Answer?[] _latest = new Answer?[Places];

    public bool TryGet(string name, [NotNullWhen(true)] out Answer? answer)
    {
        var place = PlaceOf(name);
        answer = _latest[place];
        if (answer != null && ReferenceEquals(answer.Name, name)) return true;
        if (!_answers.TryGetValue(name, out answer)) return false;
        if (ReferenceEquals(answer.Name, name)) _latest[place] = answer;
        return true;
    }

    public Answer Add(string name, ProtoSetting? setting) => _answers[name] = new Answer(name, setting);

    public void Clear()
    {
        _answers.Clear();
        Array.Clear(_latest);
    }

    private static int PlaceOf(string name) => RuntimeHelpers.GetHashCode(name) & (Places - 1);

    /// <summary>There may be no such setting.</summary>
    public sealed record Answer(string Name, ProtoSetting? Setting);
}
