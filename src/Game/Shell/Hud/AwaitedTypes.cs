// What the HUD asks of the game around it and isn't built yet: each answers as if it weren't there. Whoever builds one deletes it here.

public class GameExpandHUD : Component;
