Console.WriteLine("Toy Battles");
