/*
 * Shows one text through the fly-off text manager, with an optional wait before and after it.
 * InitParams must fill the fields before DoAction runs, and Show then picks the manager's method
 * by display type. The action stays open through the second wait, so it completes only after that
 * time.
 */
using System.Collections;
using System.Globalization;

namespace CoreRack;

/// <summary>A word or a number over the board, at its turn among the actions.</summary>
public sealed class RackActionSpawnText : RackAction
{
    public enum DisplayType
    {
        GameScore = 0,
        LargeCenterered = 1,
        EvilMedium = 2,
        GoodMedium = 3,
        Number = 4,
        CrateNumber = 5,
    }

    private string _packageName = "";

    /// <summary>The key of a text, or a number as it is.</summary>
    private string _textLookup = "";

    private float _preDelay;
    private float _postDelay;
    private DisplayType _displayType;
    private Vector3 _position;

    public override void InitParams(object?[] args)
    {
        // The order of the arguments is fixed and the first five are required. The delays must be
        // boxed as float: an int there throws on the cast. The sixth, the position, may be left
        // out and then stays at zero.
        _packageName = (string)args[0]!;
        _textLookup = (string)args[1]!;
        _preDelay = (float)args[2]!;
        _postDelay = (float)args[3]!;
        _displayType = (DisplayType)args[4]!;
        if (args.Length > 5) _position = (Vector3)args[5]!;
    }

    protected override IEnumerator DoAction()
    {
        // Without graphics or a text manager both waits are skipped as well, and the action
        // completes at once.
        if (!TesselSimulator.DisableGraphics && JXFlyOffTextManager.Instance.OrNull() is { } texts)
        {
            if (_preDelay > 0) yield return new WaitForSeconds(_preDelay);
            Show(texts);
            if (_postDelay > 0) yield return new WaitForSeconds(_postDelay);
        }

        OnActionComplete();
    }

    private void Show(JXFlyOffTextManager texts)
    {
        // "250" parses and is shown as it is; anything else is looked up in the package. Digits
        // beyond the range of int, such as "3000000000", don't parse and are treated as a key.
        var text = int.TryParse(_textLookup, NumberStyles.Integer, CultureInfo.InvariantCulture, out _) ? _textLookup : QLoc.T(_packageName, _textLookup);
        switch (_displayType)
        {
            case DisplayType.GameScore: texts.SpawnGameScoreText(text, _position); break;
            case DisplayType.LargeCenterered: texts.SpawnCenteredHeroText(text, "ImpactTextSFXLarge"); break;
            // The evil and good texts take only a position; the looked-up text is not used for
            // them.
            case DisplayType.EvilMedium: texts.SpawnEvilMediumText(_position); break;
            case DisplayType.GoodMedium: texts.SpawnGoodMediumText(_position); break;
            // Both number types pass the raw value on, so no lookup result reaches them.
            case DisplayType.Number: texts.SpawnGameScoreText(_textLookup, _position); break;
            case DisplayType.CrateNumber: texts.SpawnCrateText(_textLookup, _position); break;
        }
    }
}
