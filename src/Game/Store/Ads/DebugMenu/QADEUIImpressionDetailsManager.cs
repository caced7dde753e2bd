/*
 * Fills a grid of text fields with the details of the last banner or full-screen advertisement.
 * The array _fields pairs a label with a function that reads one detail; Layout makes an input for
 * each pair, and SetData writes to them in the same order.
 */
using Orvane.Ads.Engine.Integration;
using static Stage.Ui;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>What is known about the advertisement that was shown last. It stands in fields, so that it can be copied.</summary>
public sealed class QADEUIImpressionDetailsManager : Component
{
    private const float FieldWidth = 265;

    /// <summary>
    /// A new pair gets its row and its value without further changes, since both Layout and SetData
    /// go through this array.
    /// </summary>
    private static readonly (string Name, Func<AdImpressionDetails, string?> Read)[] _fields =
    [
        ("Impression", static details => details.impressionId), ("Slot", static details => details.slotName),
        ("Slot type", static details => details.slotType), ("Creative type", static details => details.creativeType),
        ("Line item", static details => details.lineItemId), ("Creative", static details => details.creativeId),
        ("Provider", static details => details.providerId), ("Network", static details => details.network),
        ("Date", static details => details.attemptDate), ("Ad group", static details => details.adGroupId),
    ];

    /// <summary>
    /// Filled by Layout, which has to run once before SetData: index i here belongs to index i in
    /// _fields.
    /// </summary>
    private readonly List<TextInput> _inputs = [];

    public Element Layout() => Column(
        16, Row(16, Button("blue", "Last banner", 200).Named("Last_banner").OnClick(OnGetLastBannerImpressionDetailsButtonPressed),
            Button("blue", "Last full screen", 200).OnClick(OnGetLastFullScreenImpressionDetailsButtonPressed)),
        Grid(2, 14, [.. _fields.Select(field => Row(
            8, Line(field.Name, TextStyle.Note).Sized(105, 24), Field("", FieldWidth).Named(field.Name).With<TextInput>(_inputs.Add)))]));

    public void SetData(AdImpressionDetails? adImpressionDetails)
    {
        // Null details, or a single null value, write an empty text, so nothing of an earlier
        // advertisement is left standing.
        for (var i = 0; i < _fields.Length; i++) _inputs[i].Value = adImpressionDetails is { } details ? _fields[i].Read(details) ?? "" : "";
    }

    public void OnGetLastBannerImpressionDetailsButtonPressed() => SetData(QADEManager.Instance.OrNull()?.GetLastBannerImpressionDetails());
    public void OnGetLastFullScreenImpressionDetailsButtonPressed() => SetData(QADEManager.Instance.OrNull()?.GetLastFullScreenImpressionDetails());

    protected override void OnEnabled() => SetData(null);
}
