/*
 * Draws colours by weight from the entries in _colorInfo that are in use. UpdateLists copies these
 * into parallel lists and running sums, and the draws read only those, so a change of weight or
 * use must clear _listsAreCurrent. A regulated draw first shifts the weights against the counts in
 * _randomResults, then counts its own result. SetTempReducedColor and RestoreTempReducedColor work
 * as a pair and park the real weights in _originalWeight, the field that regulation also uses as
 * its base.
 */
using System.Runtime.InteropServices;

namespace CoreRack;

/// <summary>Drawing colours, and drawing fewer of them for a while.</summary>
public sealed partial class RackColorSet
{
    private const string NeverReducedTo = "Bone";

    private readonly Dictionary<int, int> _randomResults = [];
    private readonly List<int> _validColors = [];
    private readonly List<int> _validWeights = [];
    /// <summary>
    /// Scratch space for GetRandomColorExcluding, refilled on each call so that no draw needs a new
    /// list.
    /// </summary>
    private readonly List<int> _drawWeights = [];

    /// <summary>For each valid colour the sum of the weights up to it.</summary>
    private readonly List<int> _weightSums = [];
    private bool _listsAreCurrent;
    private bool _usingReducedColorSet;

    /// <summary>The colours in use.</summary>
    public List<int> ValidColors
    {
        get
        {
            UpdateLists();
            // A copy, because the cached list is cleared and refilled in place.
            return [.. _validColors];
        }
    }

    /// <summary>Their weights, in the same order.</summary>
    public List<int> ValidWeights
    {
        get
        {
            UpdateLists();
            return [.. _validWeights];
        }
    }

    /// <summary>A place in the list, the likelier the greater its weight.</summary>
    public static int RandomWeightedIndex(Rack rack, List<int> weights)
    {
        if (!rack.Exists() || weights.Count == 0) return 0;
        var total = 0;
        foreach (var weight in weights) total += weight;
        if (total <= 0) return 0;
        var draw = rack.RandomInt(total);
        // Each weight passed is taken off the draw. With weights 2, 3, 5 and a draw of 4, 4 is not
        // below 2, the remaining 2 is below 3, and the answer is 1. The last place needs no test,
        // as nothing else is left.
        for (var i = 0; i < weights.Count - 1; i++)
        {
            if (draw < weights[i]) return i;
            draw -= weights[i];
        }

        return weights.Count - 1;
    }

    /// <summary>A regulated draw sees to it that what has come matches the weights.</summary>
    public int GetRandomColor(Rack rack, bool regulated, bool trackResults)
    {
        UpdateLists();
        if (!rack.Exists() || _validColors.Count == 0) return 0;
        if (!regulated) return DrawValidColor(rack);
        AdjustForRegulatedColorAdded();
        // The adjustment has just made the lists stale; without this second update the draw would
        // use the old weights.
        UpdateLists();
        var color = _validColors[RandomWeightedIndex(rack, _validWeights)];
        TrackRegulatedColorChosen(color);
        return color;
    }

    /// <summary>
    /// Excluded colours stay in the list with weight 0, so that places still match _validColors. If
    /// no weight is left, an ordinary draw decides, and that may return an excluded colour.
    /// </summary>
    public int GetRandomColorExcluding(Rack rack, ICollection<int> exclude)
    {
        UpdateLists();
        _drawWeights.Clear();
        var isAnyLeft = false;
        for (var i = 0; i < _validColors.Count; i++)
        {
            var weight = exclude.Contains(_validColors[i]) ? 0 : _validWeights[i];
            _drawWeights.Add(weight);
            isAnyLeft |= weight > 0;
        }

        return isAnyLeft ? _validColors[RandomWeightedIndex(rack, _drawWeights)] : GetRandomColor(rack, false, false);
    }

    /// <summary>Any other fruit colour, all alike; -1 when there is none.</summary>
    public int GetRandomUnweightedColorExcluding(Rack rack, int excludeIndex)
    {
        // Weights play no part here, so a colour in use with weight 0 can come as well.
        var candidates = _colorInfo.Where(info => info._use && info._index != excludeIndex && string.IsNullOrEmpty(info._pieceIDOverride)).ToList();
        return candidates.Count == 0 || !rack.Exists() ? -1 : candidates[rack.RandomInt(candidates.Count)]._index;
    }

    /// <summary>
    /// Compares each colour's share of the regulated draws with its share of the original weights.
    /// With weights 30 and 70 and five draws of each, the deviations are +0.2 and -0.2; beyond the
    /// threshold the first loses the correction and the second gains it.
    /// </summary>
    public void AdjustForRegulatedColorAdded()
    {
        var threshold = CoreRackSettings.RegulatedColorsThreshold;
        var correction = CoreRackSettings.RegulatedColorsCorrection;
        var sum = 0;
        foreach (var info in _colorInfo)
        {
            // The base is taken once, while it is still 0; later calls must not take a corrected
            // weight for the original.
            if (info._originalWeight == 0) info._originalWeight = info._weight;
            sum += info._originalWeight;
        }

        var total = 0;
        foreach (var count in _randomResults.Values) total += count;
        foreach (var info in _colorInfo)
        {
            if (!info._use) continue;
            // Before the first draw there is no share yet, so that the heavy colours start a little lighter.
            var observed = total == 0 ? info._originalWeight : _randomResults.GetValueOrDefault(info._index) / (double)total;
            var deviation = (float)(observed - info._originalWeight / (double)sum);
            // Starts from the base each time, so corrections don't add up from draw to draw.
            info._weight = info._originalWeight;
            if (threshold < MathF.Abs(deviation)) info._weight = deviation < 0 ? info._weight + correction : Math.Max(0, info._weight - correction);
        }

        _listsAreCurrent = false;
    }

    /// <summary>
    /// These counts are the observed shares that the next AdjustForRegulatedColorAdded reads.
    /// </summary>
    public void TrackRegulatedColorChosen(int index) => _randomResults[index] = _randomResults.GetValueOrDefault(index) + 1;

    public bool IsUsingReducedColorSet() => _usingReducedColorSet;

    /// <summary>For a while only the first few colours come. In the list of goal colours -1 stands for any.</summary>
    public void SetTempReducedColor(int numColorsToReduceTo, List<int>? targetFoodIndex)
    {
        _usingReducedColorSet = true;
        // Whole-number division: three colours get 33 each. Zero is handled apart to avoid
        // dividing by it.
        var share = numColorsToReduceTo == 0 ? 0 : 100 / numColorsToReduceTo;
        var kept = 0;
        // The order of the letters in Codes decides which eligible colours are kept; the later
        // ones get weight 0 but remain in use.
        foreach (var code in Codes)
        {
            if (GetInfo(ConvertFruitCodeToIndex(code)) is not { _use: true } info) continue;
            var isEligible = targetFoodIndex == null || IsWanted(info, targetFoodIndex);
            info._originalWeight = info._weight;
            info._weight = isEligible && kept < numColorsToReduceTo ? share : 0;
            if (isEligible) kept++;
        }

        _listsAreCurrent = false;
    }

    public void RestoreTempReducedColor()
    {
        _usingReducedColorSet = false;
        foreach (var info in _colorInfo)
        {
            // An _originalWeight of 0 means that nothing was kept, so the present weight stands.
            if (!info._use || info._originalWeight == 0) continue;
            info._weight = info._originalWeight;
            info._originalWeight = 0;
        }

        _listsAreCurrent = false;
    }

    /// <summary>As likely as its weight says, without a jump for each colour.</summary>
    private int DrawValidColor(Rack rack)
    {
        var sums = CollectionsMarshal.AsSpan(_weightSums);
        // Needs at least one valid colour, which GetRandomColor has checked. Without any weight
        // the first colour comes.
        if (sums[^1] <= 0) return _validColors[0];
        var (draw, index) = (rack.RandomInt(sums[^1]), 0);
        // Counts the sums that the draw has reached. With weights 2, 0, 3 the sums are 2, 2, 5; a
        // draw of 2 passes both twos and gives 2, so the colour without weight is skipped.
        foreach (var sum in sums) index += draw >= sum ? 1 : 0;
        return _validColors[index];
    }

    private static bool IsWanted(RackColorSetInfo info, List<int> targetFoodIndex)
    {
        var isWanted = false;
        foreach (var index in targetFoodIndex)
        {
            if (index == -1) isWanted = true;
            // The order of the list matters: a -1 before the colour's own index admits even the
            // NeverReducedTo colour, while one after it is not reached.
            if (index == info._index) return isWanted || info._hintSprite != NeverReducedTo;
        }

        return isWanted;
    }

    /// <summary>
    /// Colours in use with weight 0 are listed too. All three lists are filled in the same pass, so
    /// one index fits them all.
    /// </summary>
    private void UpdateLists()
    {
        if (_listsAreCurrent) return;
        _listsAreCurrent = true;
        _validColors.Clear();
        _validWeights.Clear();
        _weightSums.Clear();
        var sum = 0;
        foreach (var info in _colorInfo)
        {
            if (!info._use) continue;
            _validColors.Add(info._index);
            _validWeights.Add(info._weight);
            _weightSums.Add(sum += info._weight);
        }
    }
}
