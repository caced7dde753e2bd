namespace Game.DiscountEvent;

public sealed class DiscountEventContext : EventTypeContext;
