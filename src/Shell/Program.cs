using Gorvash.Shell;

// Its client is ./play --scene shell --server URL.
const string purpose = "Runs the template shell's server until Ctrl+C. It is not for real players: a sale is had without paying.";
return await Gorvash.Server.Program.Run("Gorvash.Shell", purpose, args, ShellDemo.Adapt);
