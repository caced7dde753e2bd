using static Stage.Ui;

/// <summary>A line of the settings: what it is, and its switch.</summary>
internal static class SettingRow
{
    public static Element Layout(string mark, string name, bool isOn, Action<bool> changed) => Frame("row", 20, 0, Row(
        16, Mark(mark, 32, TextStyle.SoftInk), Line(QLoc.T("Dialogs", name)),
        Row(0, Spring(), Switch(isOn).With<Toggle>(toggle => toggle.Changed += changed)).Sized(120, 60)));
}
