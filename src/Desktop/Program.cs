Console.WriteLine("Marzel Match");
