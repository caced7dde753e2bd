using System.Net;
using System.Net.Sockets;

namespace Tests;

/// <summary>Listens on this machine, on a port that nobody else has.</summary>
internal static class LocalServer
{
    public static HttpListener Open(out int port)
    {
        while (true)
        {
            using (var probe = new TcpListener(IPAddress.Loopback, 0))
            {
                probe.Start();
                port = ((IPEndPoint)probe.LocalEndpoint).Port;
            }

            var server = new HttpListener();
            server.Prefixes.Add($"http://127.0.0.1:{port}/");
            try
            {
                server.Start();
                return server;
            }
            catch (HttpListenerException)
            {
                // somebody else took the port in between
            }
        }
    }
}
