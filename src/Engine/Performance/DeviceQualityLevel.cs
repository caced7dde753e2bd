public enum DeviceQualityLevel
{
    QUALITY_HIGH = 0,
    QUALITY_LOW = 1,
}
