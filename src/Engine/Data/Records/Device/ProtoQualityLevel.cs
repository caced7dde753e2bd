public enum ProtoQualityLevel
{
    QUALITY_HIGH = 0,
    QUALITY_LOW = 1,
}
