public class SocketAccent : Component;
