/// <summary>The settings of flying pieces as they were when first needed, at hand without a look-up.</summary>
public class CachedProtoValues
{
    public readonly float Orchel_Dragger_Fly_Duration = Read(nameof(Orchel_Dragger_Fly_Duration));
    public readonly float Orchel_Dragger_Fly_Height = Read(nameof(Orchel_Dragger_Fly_Height));
    public readonly float Orchel_FlyTransition_MinDistanceTicks = Read(nameof(Orchel_FlyTransition_MinDistanceTicks));
    public readonly float Orchel_FlyTransition_MaxDistanceTicks = Read(nameof(Orchel_FlyTransition_MaxDistanceTicks));
    public readonly float Orchel_FlyTransition_ScaleMid = Read(nameof(Orchel_FlyTransition_ScaleMid));
    public readonly float Orchel_FlyTransition_ScaleEnd = Read(nameof(Orchel_FlyTransition_ScaleEnd));
    public readonly float Orchel_Target_Fly_Min_Flyout_Dist = Read(nameof(Orchel_Target_Fly_Min_Flyout_Dist));
    public readonly float Orchel_Target_Fly_PathCurve_Amount = Read(nameof(Orchel_Target_Fly_PathCurve_Amount));
    public readonly float DynamicGravity_FlyTransition_ScaleMid = Read(nameof(DynamicGravity_FlyTransition_ScaleMid));
    public readonly float DynamicGravity_FlyTransition_ScaleEnd = Read(nameof(DynamicGravity_FlyTransition_ScaleEnd));

    private static float Read(string setting) => JXProtoDatabase.GetSetting(setting);
}
