/// <summary>Something on a dialog that has the screen to itself: the HUD makes way from its opening until it has gone, whatever closes it.</summary>
public interface IHidesHud;
