public class ServiceSession;
