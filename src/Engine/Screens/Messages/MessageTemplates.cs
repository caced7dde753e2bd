/*
 * Gives Templates a builder for each toaster path and has FleetingTooltip register the two
 * tooltips. A toaster's builder adds the component that holds its data, and Notice, Offer or an
 * inline row describes the content and hands the labels to that component. Write then adds the
 * JXToaster and the panel and builds the content in a frame. ToasterHelper later finds the
 * templates by the same path constants and fills in the texts.
 */
using static Stage.Ui;

/// <summary>Notices that slide in, and small ones that go by themselves.</summary>
[TemplateBook]
internal static class MessageTemplates
{
    private const int AboveDialogs = 8000;
    private const float Margin = 14;

    public static void Register()
    {
        FleetingTooltip.Register(BackDisableTooltip.Path, BackDisableTooltip.Write);
        FleetingTooltip.Register(PeekTooltip.Path, PeekTooltip.Write);
        Templates.Add(ToasterHelper.Info, static toaster => Write(toaster, Notice(toaster.Add<InfoToaster>())));
        Templates.Add(ToasterHelper.Connection, static toaster =>
        {
            // Write comes first, as building the content is what gives the notice its label. The
            // text is fixed here, so ShowMDSToaster sets only the timeout.
            Write(toaster, Notice(toaster.Add<InfoToaster>()));
            toaster.Get<InfoToaster>()!.Description = QLoc.T("Dialogs", "Offline_Desc");
        });
        Templates.Add(ToasterHelper.Action, static toaster =>
        {
            var action = toaster.Add<GenericActionToaster>();
            Write(toaster, Row(
                16, Text("").With<Label>(label => action._descriptionLabel = label),
                Button("blue", " ", 110, 46).OnClick(action.OnButtonClick).With<Label>(label => action._actionLabel = label)));
        });
        Templates.Add(ToasterHelper.BuyoutAtTop, static toaster => Write(toaster, Offer(toaster.Add<BuyoutToaster>())));
        Templates.Add(ToasterHelper.Buyout, static toaster =>
        {
            // The pivot and the spawnLocation below must name the same edge. Write also has to run
            // first, because it adds the JXToaster whose location is then changed.
            Write(toaster, Offer(toaster.Add<BuyoutToaster>()), Pivot.Bottom);
            toaster.Get<JXToaster>()!.spawnLocation = UIScreenAnchor.Bottom;
        });
    }

    /// <summary>The paper hangs from the upper edge of the screen, or stands on the lower one.</summary>
    private static void Write(SceneObject toaster, Element content, Pivot at = Pivot.Top)
    {
        // A builder may have added its own already; a second one would have a state and movement
        // of its own.
        if (toaster.Get<JXToaster>() is null) toaster.Add<JXToaster>();
        toaster.Add<Panel>(static panel => panel.Depth = AboveDialogs);
        // The margin points into the screen: 14 down from the upper edge, or 14 up from the lower
        // one.
        Frame("panel-medium", 26, 16, content).Shape(box => (box.MostWidth, box.Pivot) = (560, at)).Add<HitArea>().Build(toaster)
            .LocalPosition = new(0, at == Pivot.Top ? -Margin : Margin, 0);
    }

    /// <summary>
    /// The icon and the second text start inactive, and the notice gets a reference to each. Only
    /// the description is visible from the start.
    /// </summary>
    private static Element Notice(InfoToaster notice) => Row(
        14, new Element("Icon", static box => (box.FixedWidth, box.FixedHeight) = (54, 54)).Do(icon =>
        {
            notice._iconContainer = icon;
            icon.IsActive = false;
        }),
        Column(
            0, Text("").Named("Description").AsWritten().With<Label>(label => notice._descriptionLabel = label),
            Text("", TextStyle.Note)
                .Do(text => notice.CustomTextGroup = text)
                .With<Label>(label => notice.CustomTextLabel = label)
                .Do(static text => text.IsActive = false)));

    /// <summary>
    /// All three labels start empty. ShowBuyoutToaster fills either the top and bottom ones or the
    /// centre one, and the button's blank text gives way to the price.
    /// </summary>
    private static Element Offer(BuyoutToaster offer) => Row(
        18, Column(
            0, Text("").With<Label>(label => offer._topLineLabel = label), Text("", TextStyle.Note).With<Label>(label => offer._bottomLineLabel = label),
            Text("").With<Label>(label => offer._centerLineLabel = label)),
        Button("green", " ", 130, 52, "coin").OnClick(offer.OnBuyButtonClick).With<Label>(label => offer._buyButtonLabel = label));
}
