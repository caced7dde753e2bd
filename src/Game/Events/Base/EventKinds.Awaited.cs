// The kinds of live events whose content has its place already. Each class goes when its event comes.
public class BattlePassEventManager : EventTypeManager;
public class CandyShopEventManager : EventTypeManager;
public class CommunityEventManager : EventTypeManager;
public class DiscountEventManager : EventTypeManager;
public class FudgeFrenzyManager : EventTypeManager;
public class GatherEventManager : EventTypeManager;
public class LeaguesEventFeatureManager : EventTypeManager;
public abstract class MiniEventManagerV2 : EventTypeManager;
public class StarMiniEventManager : MiniEventManagerV2;
public class GamepieceMiniEventManager : MiniEventManagerV2;
public class SpinTheWheelEventManager : EventTypeManager;
public class StreakEventManager : EventTypeManager;
public class TestYourLuckEventManager : EventTypeManager;
public abstract class TrackingEventManager : EventTypeManager;
public class TrackingEventManager_WatchToEarn : TrackingEventManager;
public class TrackingEventManagerInstance_01 : TrackingEventManager;
public class TrackingEventManagerInstance_02 : TrackingEventManager;
