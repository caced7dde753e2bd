using System.Globalization;

/// <summary>Steps of a script around the order board, for pictures of it.</summary>
public static class OrderSteps
{
    private const string Example = "orders hang, open, group 3, earn 200, machine 2 0"
        + "  # furnishes until the board hangs, opens it, pins up slips, gives experience, builds a machine without gears";

    public static void Teach() => PlayScript.Teach(Example, static words =>
    {
        if (OrderBoardProgressManager.Instance.OrNull() is not { } board) return false;
        switch (words[1])
        {
            case "hang": Hang(); break;
            case "open": board.ShowEventMainDialog(""); break;
            case "group":
                board.CurrentGroupNumber = Number(words[2]);
                board.SetUpOrderInfos(true);
                break;
            case "earn": board.UpdateCxp(Number(words[2])); break;
            case "machine": board.DebugSetMachineLevel(Number(words[2]), Number(words[3])); break;
            default: throw new ArgumentException($"The orders know no \"{words[1]}\", but hang, open, group, earn and machine.");
        }

        return true;
    });

    private static void Hang()
    {
        foreach (var spot in SocketManager.Instance!.SocketData.Values.Where(static spot => !spot.IsOwned).ToList())
        {
            if (OrderBoardProgressManager.IsBoardBuilt) return;
            HouseSteps.Furnish(spot);
        }
    }

    private static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
}
