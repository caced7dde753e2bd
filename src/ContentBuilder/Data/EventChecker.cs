using MarzelMatch.Data;
using Orvane.Publishing;

namespace ContentBuilder.Data;

/// <summary>
/// Looks whether the calendar says of an event for squads how much there is to do, as its own records do: whoever plays at a server can only begin
/// what its calendar knows.
/// </summary>
internal sealed class EventChecker(IReadOnlyDictionary<string, ProtoData> records, IReadOnlyDictionary<string, Outline> lines, IEnumerable<string> calendar)
{
    public void Check()
    {
        var plans = EventPlan.ReadTargets(calendar).ToList();
        var sizes = records.Values.OfType<ProtoRorevUverBucketedData>()
            .Select(static sizes => (sizes.bucketedData ?? []).Select(static size => (long)size.gummy_hp).ToArray())
            .ToList();
        foreach (var together in records.Values.OfType<ProtoEventInstance>()
            .Where(one => records.GetValueOrDefault(one.scoreDataId ?? "") is RorevUver_ScoreData))
        {
            var targets = plans.Find(plan => plan.Name == together.id).Targets ?? [];
            if (sizes.Count > 0 && !sizes.Exists(targets.SequenceEqual))
                lines[together.id].Report($"its line in company/events.txt must say | target = {string.Join(' ', sizes[0])}");
        }
    }
}
