namespace Game.DiscountEvent;

/// <summary>Market days: while a cart full of tools stands at the gate, they cost less.</summary>
public sealed class DiscountEventManager : PlainEventKind<DiscountEventContext>
{
    public static DiscountEventManager? Instance => EventManager.GetEventManagerStatic<DiscountEventManager>();

    public static bool IsSaleActive => Instance.OrNull()?.GetState() is PlainEvent_ActiveState { IsOver: false };

    public override string EventTypeId => "DiscountEvent";
    public override string StatId => "DiscountEvent_event";
    protected override string ScheduleId => "DiscountEventInstanceScheduler";

    /// <summary>Null while there is no sale, or when it says nothing about this tool.</summary>
    public static int? GetSalePrice(string? powerupId) =>
        IsSaleActive && !string.IsNullOrEmpty(powerupId) && (int)JXProtoDatabase.GetSetting("price_" + powerupId) is > 0 and var price ? price : null;

    public override string GetWords(EventMoment moment) => QLoc.T("Dialogs", "DiscountEvent001_Card");

    protected override Element MakeInfoScene() => EventView.Layout("kite-hill", EventInfoDialog.SceneWidth, EventInfoDialog.SceneHeight, .62f, static hill =>
    {
        EventView.Thing(hill, "shovel", 690, 395, 130);
        EventView.Thing(hill, "rake", 800, 387, 150);
        EventView.Thing(hill, "cart-market", 745, 530, 285, 2);
        EventView.Figure(hill, "marzel", 560, 706, 270, "cheer", 4);
    }, 1);
}
