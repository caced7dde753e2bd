/// <summary>For texts that stand in the world.</summary>
public class MVLocTextMeshBinder : UILocLabelBinder;
