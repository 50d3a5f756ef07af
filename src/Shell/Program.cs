using Gorvash.Shell;

// The shell's server alone. Its client is ./play --scene shell --server URL.
return await Gorvash.Server.Program.Run("Gorvash.Shell", args, ShellDemo.Adapt);
