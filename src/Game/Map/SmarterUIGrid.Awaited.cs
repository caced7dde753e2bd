public class SmarterUIGrid : Grid;
