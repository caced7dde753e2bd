/*
 * Reads what lies on the board from the script values in _env into _rackDef. Hoppers and colour
 * sets follow one pattern: a level without panels has a single value, while a panel level gets a
 * list with one entry per panel, whose first entry also becomes the value of the level. Order
 * matters between the steps: colour overrides look into the colour sets, so those must be read
 * before, and power items go to features that must already be on _rackDef. Overrides and bonuses
 * of the wrong shape are skipped without an error.
 */
using System.Text.RegularExpressions;

namespace CoreRack;

/// <summary>What is on the board: colours, special pieces, chain bonuses.</summary>
public sealed partial class RackScript
{
    private void ReadHoppers()
    {
        if (!_rackDef.IsPanelLevel)
        {
            _rackDef.FixedHopper = ReadHopper("hopper");
            return;
        }

        // A panel without a hopper adds null, so that the position in the list stays the number of
        // the panel.
        for (var panel = 0; panel < _rackDef.PanelCount; panel++) _rackDef.PanelHoppers.Add(ReadHopper(PanelKey("hopper", panel)));
        // Needs at least one panel, as does the same step for the colour sets.
        _rackDef.FixedHopper = _rackDef.PanelHoppers[0];
    }

    /// <summary>
    /// One letter stands for one piece, so a text of three letters gives three indices in the same
    /// order. Null means that the script sets no hopper.
    /// </summary>
    private List<int>? ReadHopper(string key)
    {
        var codes = _env.Get(key);
        return codes.Length == 0 ? null : [.. codes.Select(RackColorSet.ConvertFruitCodeToIndex)];
    }

    /// <summary>Hands each special piece of the "power" grid to the feature that will place it.</summary>
    public void GetPowerItems()
    {
        // The codes in this string are those of the switch below; a new piece needs its letter in
        // both. Case counts, as 'd' and 'D' differ in the last argument of AddDragger.
        foreach (var (code, cell) in GetThings("power", "bcdDfhjlmoprstvwx23456789"))
        {
            // A feature that the level doesn't have makes GetFeature return null, and the piece is
            // then dropped silently.
            switch (code)
            {
                // Subtracting '0' turns the digit into its number: '5' adds a multiplier of 5.
                case >= '2' and <= '9': _rackDef.GetFeature<RackFeatureMultipliers>()?.AddMultiplier(cell, code - '0'); break;
                case 'b': _rackDef.GetFeature<RackFeatureBarrels>()?.AddBarrel(cell); break;
                case 'c': _rackDef.GetFeature<RackFeatureHorseshoes>()?.AddHorseshoe(cell); break;
                case 'd': _rackDef.GetFeature<RackFeatureDraggers>()?.AddDragger(cell, 1, false); break;
                case 'D': _rackDef.GetFeature<RackFeatureDraggers>()?.AddDragger(cell, 1, true); break;
                case 'f': _rackDef.GetFeature<RackFeatureFrogs>()?.AddFrog(cell, -1); break;
                case 'h': _rackDef.GetFeature<RackFeatureSplitters>()?.AddSplitter(cell, SplitterModifier.DirectionEnum.Horizontal); break;
                case 'j': _rackDef.GetFeature<RackFeatureJitterbugs>()?.AddJitterbug(cell); break;
                case 'l': _rackDef.GetFeature<RackFeaturePaintedFruit>()?.AddPaintedFruit(cell); break;
                case 'm': _rackDef.GetFeature<RackFeatureSlingShot>()?.AddSlingShot(cell); break;
                case 'o': _rackDef.GetFeature<RackFeatureBombs>()?.AddBomb(cell); break;
                case 'p': _rackDef.GetFeature<RackFeaturePrizedFruit>()?.AddPrizedFruit(cell); break;
                case 'r': _rackDef.GetFeature<RackFeatureBombs>()?.AddSMBomb(cell); break;
                case 's': _rackDef.GetFeature<RackFeatureSeekers>()?.AddSeeker(cell, 0); break;
                case 't': _rackDef.GetFeature<RackFeatureRockBuster>()?.AddRockBusterCandy(cell); break;
                case 'v': _rackDef.GetFeature<RackFeatureSplitters>()?.AddSplitter(cell, SplitterModifier.DirectionEnum.Vertical); break;
                case 'w': _rackDef.GetFeature<RackFeatureMarzelSurprise>()?.AddMarzelSurprise(cell); break;
                case 'x': _rackDef.GetFeature<RackFeatureSplitters>()?.AddSplitter(cell, SplitterModifier.DirectionEnum.Cross); break;
            }
        }
    }

    private void ReadColorSets()
    {
        if (!_rackDef.IsPanelLevel)
        {
            // A level without panels reads its colours as panel 0.
            _rackDef.ColorSet = ReadColorSet(0);
            return;
        }

        for (var panel = 0; panel < _rackDef.PanelCount; panel++) _rackDef.PanelColorSets.Add(ReadColorSet(panel));
        _rackDef.ColorSet = _rackDef.PanelColorSets[0];
    }

    private RackColorSet ReadColorSet(int panel)
    {
        var colors = new RackColorSet();
        var codesKey = PanelKey("new", panel);
        // Without the key for codes the set begins empty of them, and weights are not looked at
        // either.
        if (_env.ContainsKey(codesKey)) colors.SetupFromCodesAndWeights(_env.Get(codesKey), GetListOfInts(_env.Get(PanelKey("weights", panel))));

        var colorKey = PanelKey("color", panel);
        foreach (var code in _env.GetFields(colorKey))
        {
            // A colour is named by a single letter. Longer field names count as having no value
            // and are skipped on the next line.
            var value = code.Length == 1 ? _env.Get($"{colorKey}.{code}") : "";
            if (value.Length == 0) continue;
            var index = RackColorSet.ConvertFruitCodeToIndex(code[0]);
            var parts = value.Split('|'); // picture, kind of piece, never drawn by chance
            // A value "a|b|true" gives the picture a, the kind b and exclusion from chance. With
            // "a" alone just the picture is set.
            if (parts.Length >= 2) colors.AddPieceIDOverride(index, parts[1]);
            // Takes exactly three parts and the words true or false; with anything else the
            // exclusion stays as it was.
            if (parts.Length == 3 && bool.TryParse(parts[2], out var isExcluded)) colors.SetExcluded(index, isExcluded);
            colors.AddHintSpriteName(index, parts[0]);
        }

        return colors;
    }

    /// <summary>
    /// Builds one list per panel, empty where the script has no overrides, so that readers can
    /// index by panel without a null check.
    /// </summary>
    private void ReadColorOverrides()
    {
        var overrides = new List<RackDefColorOverride>[_rackDef.PanelCount];
        for (var panel = 0; panel < overrides.Length; panel++)
        {
            overrides[panel] = [];
            var colors = _rackDef.IsPanelLevel ? _rackDef.PanelColorSets[panel] : _rackDef.ColorSet;
            foreach (var value in _env.GetList(PanelKey("xcolor", panel)))
            {
                // Expects three parts, moves, colour and weight. "12, r, 30" gives colour 'r' the
                // weight 30 with a move count of 12. Of a longer colour text the first letter
                // counts.
                if (value.Split(',') is not [var moves, var color, var weight] || color.Trim() is not [var code, ..]) continue;
                var index = RackColorSet.ConvertFruitCodeToIndex(code);
                // An override for a colour that this panel's set doesn't know is left out.
                if (colors.GetInfo(index) == null) continue;
                overrides[panel].Add(new RackDefColorOverride
                {
                    _index = index,
                    _moveCount = StringUtil.ParseInt(moves, 0),
                    _weight = StringUtil.ParseInt(weight, 0),
                });
            }
        }

        _rackDef.ColorOverrides = overrides;
    }

    /// <summary>
    /// Keeps the order of the script, which decides between bonuses with the same count when
    /// RackBonuses looks one up.
    /// </summary>
    private void ReadBonuses()
    {
        foreach (var value in _env.GetList("bonus"))
        {
            var bonus = CountAndWord().Match(value);
            if (!bonus.Success) continue;
            _rackDef.Bonuses.Add(new RackBonuses.Bonus
            {
                ChainCount = StringUtil.ParseInt(bonus.Groups[1].Value, -1),
                RewardPieceID = bonus.Groups[2].Value,
            });
        }
    }

    /// <summary>
    /// Not anchored, so the first number followed by a space and a word is taken wherever it
    /// stands: "5 deleter" gives 5 and "deleter".
    /// </summary>
    [GeneratedRegex(@"([0-9]+)\s+(\w+)")] private static partial Regex CountAndWord();
}
