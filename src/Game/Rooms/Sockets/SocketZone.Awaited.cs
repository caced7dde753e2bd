public class SocketZone;
