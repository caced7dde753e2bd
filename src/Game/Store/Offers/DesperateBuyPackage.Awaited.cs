public class DesperateBuyPackage;
