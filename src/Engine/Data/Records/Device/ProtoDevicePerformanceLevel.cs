public enum ProtoDevicePerformanceLevel
{
    DPL_Lowest = 0,
    DPL_Low = 1,
    DPL_LowMediumHybrid = 2,
    DPL_Medium = 3,
    DPL_High = 4,
}
