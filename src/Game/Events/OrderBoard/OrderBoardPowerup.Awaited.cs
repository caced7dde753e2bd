public class OrderBoardPowerup;
