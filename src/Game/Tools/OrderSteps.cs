using System.Globalization;

/// <summary>
/// Steps of a script around the order board, for pictures of it. "orders hang" furnishes the house until the board hangs, "orders open" opens it
/// wherever the player is at home, "orders group 3" pins up the slips of that group, "orders earn 200" gives the workshop so much experience, and "orders
/// machine 2 0" builds the second machine, without a gear.
/// </summary>
public static class OrderSteps
{
    public static void Teach() => PlayScript.Teach("orders hang, open, group 3, earn 200, machine 2 0", static words =>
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
