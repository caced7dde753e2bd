/// <summary>
/// Chooses which report SimulatorReporter.ProcessRun makes; NONE leads to none.
/// </summary>
public enum ReportMode
{
    NONE = 0,
    COVERAGE_SANITY = 1,
    CHECK_WIN_RATES = 2,
    CHECK_DETERMINISM = 3,
    VERIFY_WINNABLE = 4,
}
