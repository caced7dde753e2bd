/// <summary>How a sheet is counted.</summary>
public static class DialogCounts
{
    /// <summary>That it is seen, and later under the same headings which of its buttons closes it.</summary>
    public static void CountAs(
        this ModalDialog dialog, string kingdom, string? classValue = "", string? family = "", string? genus = "", string? milestone = "")
    {
        (dialog.Kingdom, dialog.ClassValue, dialog.Family, dialog.Genus, dialog.Milestone) =
            (kingdom, classValue ?? "", family ?? "", genus ?? "", milestone ?? "");
        dialog.Count(StatManager.TERMINOLOGY_DIALOG_VIEW);
    }

    /// <summary>What was done on it, where no button says it by itself.</summary>
    public static void Count(this ModalDialog dialog, string phylum) => StatManager.TrackCount(
        dialog.Counter, dialog.Kingdom, phylum, dialog.ClassValue, dialog.Family, dialog.Genus, dialog.Milestone, dialog.Val);

    /// <summary>Its headings, for what it leads to.</summary>
    public static StatParameters CountedAs(this ModalDialog dialog, string phylum) =>
        new(dialog.Kingdom, phylum, dialog.ClassValue, dialog.Family, dialog.Genus, dialog.Milestone);
}
